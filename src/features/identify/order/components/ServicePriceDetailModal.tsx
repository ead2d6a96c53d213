/*
 * Shows the breakdown of a price as a sheet at the lower edge of an overlay. The caller decides
 * when it is visible; the price parts arrive among the props, priceLines turns them into groups of
 * labelled lines, and each group gets a card.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '@/ui/dialog/Overlay';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { type Price, priceLines } from '../price';

/**
 * Extends Price so that the component can take off its own three props and pass the rest to
 * priceLines. A prop added here must be taken off there too, or it travels along into the
 * calculation.
 */
interface ServicePriceDetailModalProps extends Price {
  visible: boolean;
  /** The height of the pay bar below, which stays in use. */
  bottom: number;
  /**
   * Called from the cross and handed to the overlay as well; the sheet stays until the caller sets
   * visible to false.
   */
  onClose: () => void;
}

/** How the amount to pay is made up, in a sheet above the pay bar. */
export function ServicePriceDetailModal({ visible, bottom, onClose, ...price }: ServicePriceDetailModalProps) {
  // While hidden, no lines are worked out. While shown, they are made anew on each render and so
  // follow the current price. Labels serve as keys and must differ within one group.
  if (!visible) return null;
  return (
    <Overlay style={[styles.layer, { bottom }]} onClose={onClose}>
      <View style={styles.sheet}>
        <Text style={styles.title}>价格明细</Text>
        <Touch label="关闭" style={styles.close} onPress={onClose}>
          <Icon name="x" size={40} color={colors.caption} />
        </Touch>
        {priceLines(price).map((lines, index) => (
          <View key={index} style={styles.card}>
            {lines.map(({ label, value, isSum }) => (
              <View key={label} style={styles.line}>
                <Text style={isSum ? styles.sumLabel : styles.label}>{label}</Text>
                <Text style={isSum ? styles.sum : styles.value}>{value}</Text>
              </View>
            ))}
          </View>
        ))}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  layer: { justifyContent: 'flex-end' },
  sheet: {
    gap: scaleSizeW(24),
    padding: scaleSizeW(24),
    borderTopLeftRadius: scaleSizeW(24),
    borderTopRightRadius: scaleSizeW(24),
    backgroundColor: colors.page,
  },
  title: { ...textStyles.title, marginVertical: scaleSizeW(12), textAlign: 'center' },
  close: { position: 'absolute', top: 0, right: 0, padding: scaleSizeW(32) },
  card: { gap: scaleSizeW(20), padding: scaleSizeW(28), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'baseline' },
  label: { color: colors.caption, fontSize: scaleSizeW(26) },
  value: { color: colors.body, fontSize: scaleSizeW(26) },
  sumLabel: { ...textStyles.value, fontWeight: '600' },
  sum: { color: colors.price, fontSize: scaleSizeW(30), fontWeight: 'bold' },
});
