/*
 * Small display parts: a notice, an icon button for a bottom bar with the row style for such a
 * bar, and a strip of totals. They keep no state of their own and draw what they are given.
 * TotalsStrip alone also asks for a permission, which decides whether the cost total is there at
 * all.
 */
import { StyleSheet, Text, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { fenToYuan, toThousands, wanText } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { CountStrip } from '@/erp/common/goodsList/CountStrip';
import { cardStyles } from '@/erp/common/list/cardParts';
import { Icon, type IconName } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { GoodsTotals } from '../types';

/** A notice in orange. */
export const Tip = ({ text }: { text: string }) => (
  <View style={styles.tip}>
    <Icon name="info" size={28} color={colors.warning} />
    <Text style={styles.tipText}>{text}</Text>
  </View>
);

/** One of the actions of a bottom bar, as an icon over its name. */
export const IconAction = ({ icon, title, onPress }: { icon: IconName; title: string; onPress: () => void }) => (
  <Touch style={styles.action} onPress={onPress}>
    <Icon name={icon} size={40} color={colors.body} />
    <Text style={styles.actionText}>{title}</Text>
  </Touch>
);

/**
 * `as const` keeps values such as 'row' as literal types; widened to string, they would no longer
 * fit a React Native style.
 */
export const actionBar = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: scaleSizeW(16),
} as const;

/** The totals over the goods of a position or a temporary warehouse. */
export function TotalsStrip({
  label,
  totals,
  isCostMasked = false,
}: {
  label: string;
  /**
   * Undefined until a count has arrived; the cells then show their figures from 0.
   */
  totals?: GoodsTotals;
  /**
   * Keeps the cost cell but puts asterisks in place of its amount.
   */
  isCostMasked?: boolean;
}) {
  // Without this permission the cost cell is `false` instead of a label and value pair, so
  // `isCostMasked` has no effect.
  const [canSeeCost] = usePermission('is_show_cost');
  return (
    <CountStrip
      counts={totals}
      cells={[
        [label, toThousands(totals?.stock_num ?? 0)],
        ['零售总价', wanText(fenToYuan(totals?.retail_price ?? 0))],
        canSeeCost && ['总成本', isCostMasked ? '******' : wanText(fenToYuan(totals?.cost_price ?? 0))],
      ]}
    />
  );
}

const styles = StyleSheet.create({
  tip: { ...card, ...cardStyles.line, paddingVertical: scaleSizeW(16), backgroundColor: colors.warningSoft },
  tipText: { ...textStyles.caption, flex: 1, color: colors.warning },
  action: {
    minWidth: scaleSizeW(96),
    height: scaleSizeW(88),
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
  },
  actionText: { color: colors.body, fontSize: scaleSizeW(22) },
});
