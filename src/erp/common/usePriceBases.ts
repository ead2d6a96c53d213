import { usePermission } from '@/core/account/permission';
import { priceArr } from './codes/erpCommonConstants';
import type { SettlePriceField } from './codes/types';

/**
 * The prices that the user may let goods settle at. One that they may not see would show in the settlement prices; so
 * it does where somebody else has chosen it, unless `shows` is asked.
 */
export function usePriceBases() {
  const [may] = usePermission(['is_show_cost', 'goods_peer_price']);
  const shows = (field: SettlePriceField) =>
    Boolean(
      { cost_price: may.is_show_cost, peer_price: may.goods_peer_price, agent_price: true, retail_price: true }[field],
    );
  return { bases: priceArr.filter(({ id }) => shows(id)), shows };
}
