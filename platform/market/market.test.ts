/*
 * Checks that paging by cursor neither loses nor repeats goods while the market changes between
 * loads, and that other shops see no private fields or prices they lack access to.
 */
import type { TradeGoodsQuery } from '@/features/market/api';
import { passTime } from '../clock';
import { currentWorld } from '../server';
import type { Session } from '../sessions';
import type { Goods } from '../world';
import { marketGoods, putOnMarket, takeOffMarket } from './records';
import { cursorPage, tradeItemOf } from './rows';

/**
 * The cast hides that the session has just these two fields; code that reads another one gets
 * undefined here.
 */
const asker = (userId: number, shopId?: number) => ({ world: currentWorld(), session: { userId, shopId } as Session });

test.each([undefined, 'asc', 'desc'] as const)(
  'sorted by %s, no row is skipped or repeated while goods come and go',
  (sort) => {
    const call = asker(1, 101);
    const { world } = call;
    const atFirst = marketGoods(world).map(({ id }) => id);
    const seen: number[] = [];
    const query: TradeGoodsQuery = { sort, per_page: 10 };
    // The number of loads is taken anew from each answer, as goods come and go during the loop.
    for (let loads = 1, last = 1; loads <= last; loads += 1) {
      const { data, last_page = 0 } = cursorPage(call, marketGoods(world), query);
      seen.push(...data.map(({ id }) => id));
      query.sort_val = data.at(-1)?.sort_val;
      last = last_page;
      // Even the row that the cursor came from goes.
      for (const { id } of data.slice(-4)) takeOffMarket(call, world.goods.find((one) => one.id === id) as Goods);
      passTime();
      // Goods already seen are left out: one taken off and listed again could rightly appear twice
      // and would break the check for repeats.
      const fresh = world.goods.find((one) => !one.is_sync_trade && one.available_stock_num && !seen.includes(one.id));
      // New goods are added in the first three loads alone.
      if (loads < 4) putOnMarket(call, fresh as Goods);
    }
    expect(new Set(seen).size).toBe(seen.length);
    // The goods listed at the start must all turn up; those added later may appear or not.
    expect(seen).toEqual(expect.arrayContaining(atFirst));
  },
);

test('other shops learn nothing of costs and remarks, and without access no price in a list', () => {
  const goods = marketGoods(currentWorld())[0] as Goods;
  expect(Object.keys(tradeItemOf(asker(6, 102), goods)).join()).not.toMatch(/cost|remark|retail|customer|erp_goods_id/);
  // Without a shop the price shows one digit followed by asterisks.
  expect(cursorPage(asker(3), [goods], {}).data[0]?.peer_price).toMatch(/^\d\*+$/);
  expect(cursorPage(asker(6, 102), [goods], {}).data[0]?.peer_price).toBe(goods.peer_price);
});
