import { usePermission } from '@/core/account/permission';
import { priceArr } from './codes/erpCommonConstants';
import type { SettlePriceField } from './codes/types';

/**
 * The prices that the user may choose as the basis of settlement prices. A price that they may not see isn't offered,
 * as the settlement prices would reveal it. Where a colleague has chosen such a basis, ask `shows` before showing them.
 */
export function usePriceBases() {
  const [may] = usePermission(['is_show_cost', 'goods_peer_price']);
  const shows = (field: SettlePriceField) =>
    Boolean(
      { cost_price: may.is_show_cost, peer_price: may.goods_peer_price, agent_price: true, retail_price: true }[field],
    );
  return { bases: priceArr.filter(({ id }) => shows(id)), shows };
}
