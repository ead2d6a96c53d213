import { isEqual } from 'es-toolkit/predicate/isEqual';
import type { Reply } from '@/core/request/endpoint';
import { dataOf } from '@/core/request/outcome';
import type { ConsignmentReturnOrder, SendToSaleOrder } from '../types';

/** What the user agrees to by confirming an order, a transfer or a return. */
type Terms = Pick<SendToSaleOrder, 'stock_num'> & Pick<ConsignmentReturnOrder, 'goods_num' | 'total_price' | 'goods'>;

interface Confirmation {
  /** The record on the screen, if it shows one. */
  seen?: Terms;
  /** Asks for the same record again. */
  ask: () => Promise<Reply<Terms>>;
  confirm: () => Promise<Reply<unknown>>;
}

const termsOf = ({ stock_num, goods_num, total_price, goods }: Terms) => [
  stock_num,
  goods_num,
  total_price,
  goods?.map(({ id }) => id),
];

/** A card tells less of a record than its detail: only what both tell is compared. */
function isSame(seen: Terms, now: Terms) {
  const held = termsOf(now);
  return termsOf(seen).every((term, at) => term == null || held[at] == null || isEqual(term, held[at]));
}

/** Confirms only what the user has seen: until then the other side may still change the goods and their prices. */
export async function confirmSeen({ seen, ask, confirm }: Confirmation): Promise<Reply<unknown>> {
  const now = seen && (await dataOf(ask()));
  if (!now || isSame(seen, now)) return confirm();
  return { code: -1, message: '商品或结算价有变化，请核对后再确认', data: undefined };
}
