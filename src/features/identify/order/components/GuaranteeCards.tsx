/*
 * Lays out the fixed guarantees and a wide card for an amount of one's own, and reports the choice
 * through `onChange`. The chosen guarantee belongs to the caller; the one state here is whether
 * the amount dialog is open. A fixed card reports at once, the custom one through the dialog.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Price } from '@/ui/text/Price';
import { cardText, colors } from '@/ui/theme';
import { customTier, type GuaranteeTier, guaranteeFee, guaranteeTiers } from '../guarantee';
import { ChoiceCard } from './ChoiceCard';
import { CustomGuaranteeAmountModal } from './CustomGuaranteeAmountModal';

interface GuaranteeCardsProps {
  /**
   * Undefined while no guarantee is chosen; matched by `id`, not by object.
   */
  currentItem: GuaranteeTier | undefined;
  isMember: boolean;
  /**
   * Gets undefined when the choice is taken back.
   */
  onChange: (chosen: GuaranteeTier | undefined) => void;
}

/** The guarantees on offer; a second tap on the chosen one takes it back, the last one asks for the amount. */
export function GuaranteeCards({ currentItem, isMember, onChange }: GuaranteeCardsProps) {
  const [showCustomPrice, setShowCustomPrice] = useState(false);
  // A chosen custom guarantee takes the place of the blank one, so the card shows its name and
  // fee. The cancel below compares by identity: it clears the choice if the custom card was chosen
  // and leaves a fixed one alone.
  const custom = currentItem?.id === customTier.id ? currentItem : customTier;
  const press = (tier: GuaranteeTier) => {
    // The custom card opens the dialog even when chosen, so its amount can be changed; cancelling
    // there is what takes it back.
    if (tier.id === customTier.id) setShowCustomPrice(true);
    else onChange(tier.id === currentItem?.id ? undefined : tier);
  };
  return (
    <View accessibilityRole="radiogroup" style={styles.cards}>
      {[...guaranteeTiers, custom].map((tier) => {
        // Non-members see what membership would save: a price of 2000 fen against 1500 for members
        // gives 5 yuan. Members see their fee with the full price struck through instead.
        const hasBadge = tier.price > 0 && !isMember;
        return (
          <ChoiceCard
            key={tier.id}
            height={112}
            isWide={tier.id === customTier.id}
            isSelected={tier.id === currentItem?.id}
            onPress={() => press(tier)}
          >
            <Text {...cardText} numberOfLines={1} style={[styles.name, hasBadge && styles.lower]}>
              {tier.name}
            </Text>
            {tier.price > 0 && (
              <View style={styles.fees}>
                <Price {...cardText} fen={guaranteeFee(tier, isMember)} size={26} />
                {isMember && <Price {...cardText} fen={tier.price} size={22} kind="struck" />}
              </View>
            )}
            {hasBadge && <Text style={styles.badge}>会员立减{(tier.price - tier.member_price) / 100}</Text>}
          </ChoiceCard>
        );
      })}
      <CustomGuaranteeAmountModal
        visible={showCustomPrice}
        onClose={() => setShowCustomPrice(false)}
        onCancel={() => custom === currentItem && onChange(undefined)}
        onChosen={onChange}
      />
    </View>
  );
}

/**
 * The badge juts out 12 above the card, and `lower` moves the name down to make room for it.
 */
const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16) },
  name: { color: colors.text, fontSize: scaleSizeW(24), fontWeight: 'bold' },
  lower: { marginTop: scaleSizeW(12) },
  fees: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: scaleSizeW(8),
    marginTop: scaleSizeW(4),
  },
  badge: {
    position: 'absolute',
    top: scaleSizeW(-12),
    right: scaleSizeW(-2),
    paddingHorizontal: scaleSizeW(10),
    borderRadius: scaleSizeW(12),
    borderBottomLeftRadius: 0,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(28),
    backgroundColor: '#FF7D41',
  },
});
