import { usePermission } from '@/core/account/permission';

const peerPrice = { id: 2, name: '同行价' };
const prices = [{ id: 1, name: '零售价' }, peerPrice, { id: 3, name: '代理价' }, { id: 4, name: '不展示价格' }];

/**
 * The price that those who open a shared card are shown, by `show_price`. One that the user may not see isn't offered,
 * as the card would reveal it.
 */
export function useSharePrices() {
  const [maySeePeer] = usePermission('goods_peer_price');
  return prices.filter((price) => price !== peerPrice || maySeePeer);
}

/** For how many days a shared card opens. */
export const shareDays = [1, 3, 7, 30];
export const usualShareDays = 7;
