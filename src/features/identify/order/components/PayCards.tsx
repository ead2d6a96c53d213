/*
 * Turns a list of prepared payment options into a wrapping row of cards that act as one radio
 * group. The caller owns the selection: a tap reports the card's payway through onChange, and the
 * mark moves when the new payway comes back as a prop.
 */
import { StyleSheet, Text, View } from 'react-native';
import { type IdentPayType, identPayTypes } from '@/core/codes/identification';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Price } from '@/ui/text/Price';
import { cardText, colors } from '@/ui/theme';
import type { PayCard } from '../payCards';
import { ChoiceCard } from './ChoiceCard';

/**
 * Partial, because the other ways have no icon of their own; the card then falls back to 'coins'.
 */
const icons: Partial<Record<IdentPayType, IconName>> = {
  [identPayTypes.wechat]: 'wallet',
  [identPayTypes.card]: 'credit-card',
};

interface PayCardsProps {
  /**
   * A payway may occur once, as it is the React key and decides which card is selected. A
   * remaining of 0 still prints 剩余0, whereas undefined prints nothing. With a unit, needed is
   * shown as a count; without one it is a price in yuan.
   */
  cards: PayCard[];
  payway: IdentPayType;
  onChange: (payway: IdentPayType) => void;
}

/** The ways to pay beside each other; what the user has too little of can't be chosen. */
export const PayCards = ({ cards, payway, onChange }: PayCardsProps) => (
  <View accessibilityRole="radiogroup" style={styles.cards}>
    {cards.map(({ payway: own, title, needed, unit, remaining, isShort }) => (
      <ChoiceCard key={own} height={132} isSelected={own === payway} disabled={isShort} onPress={() => onChange(own)}>
        <View style={styles.head}>
          <Icon name={icons[own] ?? 'coins'} size={28} color={colors.accent} />
          <Text {...cardText} numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        </View>
        <Text {...cardText} numberOfLines={1} style={styles.remaining}>
          {remaining !== undefined && `剩余${remaining}${isShort ? '(不足支付)' : ''}`}
        </Text>
        {unit ? (
          <Text {...cardText} style={styles.needed}>
            {needed}
            {unit}
          </Text>
        ) : (
          <Price {...cardText} yuan={needed} size={26} />
        )}
      </ChoiceCard>
    ))}
  </View>
);

/**
 * The minHeight of remaining holds the line open on cards without a balance, so the amounts below
 * stay level.
 */
const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16) },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  title: { flex: 1, color: colors.text, fontSize: scaleSizeW(26), fontWeight: 'bold' },
  remaining: { minHeight: scaleSizeW(28), color: colors.caption, fontSize: scaleSizeW(22) },
  needed: { color: colors.price, fontSize: scaleSizeW(26), fontWeight: 'bold' },
});
