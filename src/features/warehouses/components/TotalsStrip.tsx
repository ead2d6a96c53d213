/*
 * Shows a count, the total retail price and, for those who may see costs, the total cost. Prices
 * arrive in fen, so 1999 becomes 19.99 yuan before `wanText` formats it; missing totals count as
 * 0.
 */
import { usePermission } from '@/core/account/permission';
import { fenToYuan, toThousands, wanText } from '@/core/format/price';
import { CountStrip } from '@/erp/common/goodsList/CountStrip';
import type { GoodsTotals } from '../types';

/** The totals over the goods of a position or a temporary warehouse. */
export function TotalsStrip({
  label,
  totals,
  isCostMasked = false,
}: {
  label: string;
  totals?: GoodsTotals;
  /**
   * Keeps the cost cell but masks its value. Without the permission the cell is left out
   * altogether.
   */
  isCostMasked?: boolean;
}) {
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
