import type { Endpoint, Page } from '@/core/request/endpoint';
import { erpGoodsList } from '@/erp/common/api';
import { settings } from '../settings';
import { type Ask, phoneOf, Refused } from './phone';

export type Pick = (below: number) => number;
/** By its name; each takes something that the lists of who does it offer. */
export type Work = Record<string, () => Promise<unknown>>;
export type People = ReturnType<typeof meet>;

export const picture = `${settings.baseUrl}pictures/place/counter.jpg`;

/** Who works in the week, and how they choose. */
export function meet(pick: Pick) {
  const any = <T>(rows: readonly T[]) => {
    if (rows.length === 0) throw new Refused('nothing to do');
    return rows[pick(rows.length)] as T;
  };
  /** One row of a paged list. */
  async function anyOf<P extends object, T>(ask: Ask, list: Endpoint<P, Page<T>>, query: NoInfer<P>) {
    const { total = 0 } = await ask(list, { ...query, page: 1, per_page: 1 });
    return any((await ask(list, { ...query, page: 1 + pick(Math.max(1, total)), per_page: 1 })).data);
  }
  const [owner, staff] = [phoneOf(1, 101), phoneOf(2, 101)] as const;
  return {
    owner,
    staff,
    someone: () => any([owner, staff]),
    peer: phoneOf(6, 102),
    desk: phoneOf(16, 107),
    pick,
    any,
    anyOf,
    /** Some sellable pieces that lie in one warehouse. */
    async inStock(ask: Ask) {
      const goods = await anyOf(ask, erpGoodsList, { goods_status: 1 });
      const row = any(
        (goods.goods_warehouse_stocks ?? []).filter(({ available_stock_num = 0 }) => available_stock_num > 0),
      );
      return { goods, row, count: 1 + pick(row.available_stock_num ?? 1) };
    },
  };
}
