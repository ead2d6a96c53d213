/*
 * Checks the simulated platform from the inside: stock, money, timed events, membership, rights
 * and the records kept for a world. The tests call the platform's own functions and compare the
 * resulting state, with one going through an HTTP request to pay a bill. Expected counts and
 * balances are those of an untouched world, so changes made by one test must not reach the next.
 * Time moves by `passTime`, which lets hours go by without waiting.
 */
import { charge } from './bills';
import { later, now, passTime } from './clock';
import { recycleBin, takeOut } from './goods/records';
import { historyOf } from './history';
import { platform } from './index';
import { amountIn, bail, balance, escrow, moveMoney, movementsOf } from './money';
import { records } from './records';
import { currentWorld, resetPlatform } from './server';
import { openSession } from './sessions';
import { extendMembership, hasRight, ownerIdOf, standingOf } from './standing';
import { addGoods, lackingMoves, type Move, moveStock, ownGoods, type Place, reversed, stockMoved } from './stock';
import { type Goods, sampleGoods } from './world';

/**
 * The session is for shop 101 whoever the user is. A user with no staff entry, or just a default
 * one, gets `staff: null`.
 */
function callOf(userId: number) {
  const world = currentWorld();
  const staff = world.staff.find((one) => one.staff_user_id === userId && !one.is_default) ?? null;
  return { world, session: openSession({ userId, shopId: 101, staff }), device: '' };
}

describe('stock', () => {
  // Writes a row as "warehouse: sellable locked travelling sold", so a whole distribution can be
  // compared as short strings.
  const rowsOf = (goods: Goods) =>
    goods.goods_warehouse_stocks.map(
      (row) =>
        `${row.warehouse_id}: ${row.available_stock_num} ${row.locked_stock_num} ${row.on_way_num} ${row.sold_num}`,
    );
  // Five sellable and three locked pieces, eight in all; the random test below relies on that
  // total.
  const start = ['1: 3 0 0 0', '2: 2 1 0 0', '3: 0 2 0 0'];
  // The defaults describe a sale, but `more` can override both ends, so the same helper also
  // builds returns and transfers.
  const sale = (count: number, more?: Partial<Move>): Move => ({
    goods_id: 200,
    count,
    from: 'sellable',
    to: 'sold',
    ...more,
  });

  test('a sale takes pieces where they lie, tells of it, and gives them back to their rows', () => {
    const call = callOf(2);
    const goods = ownGoods(call, { id: 200 });
    const told: number[] = [];
    stockMoved.on(({ moved }) => told.push(moved.count));
    // No warehouse is named, so the five are gathered row by row: three from warehouse 1, then two
    // from warehouse 2. The one move is thereby split in two, and listeners hear of 3 and 2.
    const moved = moveStock(call, { entry: '销售开单', order_no: 'XS1' }, [sale(5)]);
    expect(rowsOf(goods)).toEqual(['1: 0 0 0 3', '2: 0 1 0 2', '3: 0 2 0 0']);
    // The three left in `stock_num` are the locked pieces, 1 + 2: locked stock still counts as
    // stock.
    expect(goods).toMatchObject({ stock_num: 3, sold_num: 5, goods_status: 2 });
    expect(told).toEqual([3, 2]);
    // `moved` holds the split moves with their rows, not the original request for five, which is
    // what lets the pieces return to where they lay.
    moveStock({ world: call.world }, { entry: '订单关闭' }, reversed(moved));
    expect(rowsOf(goods)).toEqual(start);
    // History runs from newest to oldest. The sale took 3 and then 2, and the reversal gives back
    // 2 and then 3, undoing the last move first. The oldest three entries are the starting stock.
    expect(historyOf(call.world, goods).map(({ entry, moved }) => `${entry} ${moved?.count}`)).toEqual([
      ...['订单关闭 3', '订单关闭 2', '销售开单 2', '销售开单 3'],
      ...['商品入库 2', '商品入库 3', '商品入库 3'],
    ]);
    // Index 2 is the later half of the sale, made with a session. The reversal above it was made
    // without one, so it would not show who acted.
    expect(historyOf(call.world, goods)[2]?.by).toEqual({ id: 11, staff_name: '林小满' });
  });

  // Several cases put a valid move before the bad one, so they also prove that the first is not
  // applied when a later one is refused. Two sales of three fit singly but not together, since
  // five pieces are sellable.
  test.each<[string, Move[], string]>([
    ['more than the row has', [sale(3, { warehouse_id: 2 })], '可售库存不足'],
    ['the same pieces twice', [sale(3), sale(3)], '可售库存不足'],
    ['a return of what was never sold', [sale(1, { from: 'sold', to: 'sellable' })], '已售库存不足'],
    ["another shop's warehouse", [sale(1), sale(1, { to: 'sellable', to_warehouse_id: 5 })], '仓库不存在'],
    ['a negative count', [sale(1), sale(-1)], '数量不正确'],
  ])('%s is refused, and nothing moves', (_, moves, message) => {
    const call = callOf(1);
    const goods = ownGoods(call, { id: 200 });
    expect(() => moveStock(call, { entry: '销售开单' }, moves)).toThrow(message);
    expect(rowsOf(goods)).toEqual(start);
    expect(historyOf(call.world, goods)).toHaveLength(3);
  });

  test('after any sequence of moves no count is negative and no piece is lost', () => {
    const call = callOf(1);
    const goods = ownGoods(call, { id: 200 });
    const places: Place[] = ['sellable', 'locked', 'travelling', 'sold'];
    // A fixed seed makes the sequence the same in every run, so a failure can be repeated. The
    // first step gives 7 * 48271 = 337897, and the products stay small enough for a number to hold
    // exactly.
    let seed = 7;
    const pick = (below: number) => {
      seed = (seed * 48271) % 2147483647;
      return seed % below;
    };
    // Counts are 1 or 2, and warehouses run from 1 to 4, one more than the item has rows for at
    // the start. Both ends may be the same place, which must do no harm either.
    const anyMove = () =>
      sale(1 + pick(2), {
        from: places[pick(4)],
        to: places[pick(4)],
        warehouse_id: 1 + pick(4),
        to_warehouse_id: 1 + pick(4),
      });
    for (let turn = 0; turn < 1000; turn++) {
      const moves = [anyMove(), anyMove()];
      // The two moves are checked together, as they would compete for the same pieces. A pair that
      // lacks stock is skipped, and the counts are checked all the same.
      if (lackingMoves(call.world, moves).length === 0) moveStock(call, { entry: '移库' }, moves);
      expect(rowsOf(goods).join()).not.toContain('-');
      // `stock_num` covers sellable and locked pieces, so these three sums account for all eight.
      expect(goods.stock_num + goods.on_way_num + goods.sold_num).toBe(8);
    }
    // Guards against an empty proof: if nearly all pairs were skipped, the checks above would hold
    // without testing anything. Three entries exist before the loop.
    expect(historyOf(call.world, goods).length).toBeGreaterThan(20);
  });

  test('an item made from another has its own codes, pieces and history, and follows its pieces', () => {
    const call = callOf(1);
    const model = ownGoods(call, { id: 200 });
    expect(() => addGoods(call, model, { count: 0 })).toThrow('数量不正确');
    const goods = addGoods(call, model, { warehouse_id: 2, count: 4 });
    // Finding just the new item here also shows that the refused call with a count of zero left
    // nothing behind.
    expect(call.world.goods.filter(({ id }) => id > 50_000)).toEqual([goods]);
    expect(ownGoods(call, { stock_code: goods.stock_code })).toBe(goods);
    expect(historyOf(call.world, goods)).toHaveLength(1);
    // Once all four pieces lie in warehouse 3, the item's own warehouse changes with them, while
    // the emptied row stays with zeros.
    moveStock(call, { entry: '移库' }, [sale(4, { goods_id: goods.id, to: 'sellable', to_warehouse_id: 3 })]);
    expect([goods.warehouse.name, rowsOf(goods)]).toEqual(['城西仓', ['2: 0 0 0 0', '3: 4 0 0 0']]);
    expect(rowsOf(model)).toEqual(start);
  });

  test('what was sold of a deleted item still comes back, and its number is not given again', () => {
    const { world } = callOf(1);
    const goods = addGoods({ world }, { shop_id: 101, goods_title: '旧包' });
    const sold = moveStock({ world }, { entry: '销售开单' }, [sale(1, { goods_id: goods.id })]);
    // The item leaves the world's goods for the bin, yet the reversal must still find it, and its
    // id must still count as taken when the next item is added.
    recycleBin(world).push(takeOut(world, goods));
    expect(addGoods({ world }, { shop_id: 101, goods_title: '新包' }).id).not.toBe(goods.id);
    moveStock({ world }, { entry: '订单关闭' }, reversed(sold));
    expect(rowsOf(goods)).toEqual(['1: 1 0 0 0']);
  });
});

describe('money', () => {
  test('transfers are made all or none', () => {
    const world = currentWorld();
    const pay = { from: balance(3), to: escrow('MY1'), amount: 4_000_000, title: '购买商品' };
    // Either payment alone fits the balance of 6,000,000, but together they need 8,000,000. The
    // first must not be taken, and the 2,000,000 left after the single transfer below confirms it.
    expect(() => moveMoney(world, pay, pay)).toThrow('余额不足');
    for (const amount of [-1, 0.5, Number.NaN])
      expect(() => moveMoney(world, { ...pay, amount })).toThrow('金额不正确');
    moveMoney(world, pay);
    expect(amountIn(world, escrow('MY1'))).toBe(4_000_000);
    expect(movementsOf(world, balance(3)).map(({ amount, left }) => [amount, left])).toEqual([
      [-4_000_000, 2_000_000],
      [6_000_000, 6_000_000],
    ]);
  });

  test('a wallet pays a bill once, and nothing is taken for what is refused', async () => {
    const world = currentWorld();
    const settle = jest.fn();
    const bill = { order_no: 'BZ1', title: '缴纳保证金', amount: 100, to: bail(3), settle };
    // The charge answers with a query string. Its trade number and signature are what the wallet
    // request needs, and no money has moved yet.
    const sent = new URLSearchParams(String(charge(world, { ...bill, way: 'alipay' }).body));
    const pay = async () =>
      (await platform.request(`/wallet/${sent.get('out_trade_no')}?sign=${sent.get('sign')}`, { method: 'POST' }))
        .status;
    expect(amountIn(world, bail(3))).toBe(0);
    // The payments run one after the other, because the second `await` starts after the first has
    // finished. The repeat gets 409 and does not settle again.
    expect([await pay(), await pay()]).toEqual([200, 409]);
    expect(settle).toHaveBeenCalledTimes(1);

    const sellOut = () =>
      moveStock({ world }, { entry: '售出' }, [{ goods_id: 400, count: 1, from: 'sellable', to: 'sold' }]);
    // Item 400 has no sellable piece, so settling throws and the payment from the balance must be
    // undone. The 100 still in the deposit comes from the first, successful payment.
    expect(() => charge(world, { ...bill, way: balance(3), settle: sellOut })).toThrow('库存不足');
    expect([amountIn(world, balance(3)), amountIn(world, bail(3))]).toEqual([6_000_000, 100]);
  });
});

test('the other side acts in order, each step at its own time, and not in the next world', () => {
  const start = now();
  const seen: string[] = [];
  const see = (name: string) => seen.push(`${name} ${(now() - start) / 1000}`);
  later(8, () => see('courier'));
  // The verdict is scheduled from within the expert's step and falls due at 3 + 3 = 6 seconds,
  // before the courier at 8, although the courier was scheduled first.
  later(3, () => {
    see('expert');
    later(3, () => see('verdict'));
  });
  later(60, () => see('forgotten'));
  passTime(2);
  expect(seen).toEqual([]);
  // One long jump must still run the steps in order of their due times, including the one that is
  // added on the way, and each must see its own time on the clock.
  passTime(20);
  // Only 22 seconds have passed, so the step due at 60 is still waiting. The reset drops it, and
  // the next 100 seconds do not bring it back.
  resetPlatform();
  passTime(100);
  expect(seen).toEqual(['expert 3', 'verdict 6', 'courier 8']);
});

test('a membership is lengthened and runs out; a right taken away is gone at once', () => {
  const call = callOf(4);
  const { world } = call;
  const isMember = () => standingOf(world, 3).is_member;
  expect(isMember()).toBe(0);
  // The second extension adds to the first instead of starting again from now: two days in all, so
  // membership holds at 47 hours and ends at 48.
  extendMembership(world, 3, 1);
  extendMembership(world, 3, 1);
  passTime(47 * 3600);
  expect(isMember()).toBe(1);
  passTime(3600);
  expect(isMember()).toBe(0);

  expect([ownerIdOf(call), hasRight(call, 'goods'), hasRight(call, 'goods_cost_price')]).toEqual([1, true, false]);
  // The session was opened before the roles were emptied, so rights have to be read from the roles
  // at the time of asking.
  for (const role of world.roles) role.permission_ids = [];
  expect(hasRight(call, 'goods')).toBe(false);
});

test('records are made once for each world, the early ones before anybody asks', () => {
  const notes = records((): string[] => []);
  // The returned function is dropped on purpose: after the reset, item 199 can only be there if
  // early records are made along with the world.
  records((world) => [sampleGoods(world, 199)], { early: true });
  notes(currentWorld()).push('kept');
  expect(notes(currentWorld())).toEqual(['kept']);
  resetPlatform();
  expect(notes(currentWorld())).toEqual([]);
  expect(currentWorld().goods.filter(({ id }) => id === 199)).toHaveLength(1);
});
