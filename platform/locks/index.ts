/*
 * Answers the calls on goods locks: placing them, listing and totalling them, showing one,
 * changing its terms and releasing it. A new lock moves pieces from sellable to locked stock and
 * adds a record in force; a release moves the pieces back and changes the status, so stock and
 * records have to change together. The list and the totals work on the same filtered rows, and
 * placing and editing go through the same checks of terms and amounts. Loading the module also
 * registers two counts for the workbench.
 */
import { sumBy } from 'es-toolkit';
import { lockStatus } from '@/core/codes/sales';
import { replyCodes } from '@/core/request/codes';
import {
  cancelPreGoods,
  type LockQuery,
  lockGoodsCount,
  preEditGoods,
  preGoods,
  preGoodsDetail,
  preGoodsList,
} from '@/features/locks/api';
import type { LockAmounts, LockTerms } from '@/features/locks/types';
import { answer, type Call, page, Refusal, refuseUnless } from '../answer';
import { nowText } from '../clock';
import { shownTo } from '../erp/goods';
import { recycleBin } from '../goods/records';
import { writeHistory } from '../history';
import { hasWord, isAmong, nextId } from '../records';
import { checkFen } from '../sales/book';
import { hasRight, shopGoods, staffNamed } from '../standing';
import { lackingMoves, moveStock, ownGoods } from '../stock';
import { fitsGoods, ownWarehouse, seesOrder } from '../warehouses/records';
import { countAsTodo } from '../workbench/records';
import { timeText, type World } from '../world';
import { day, momentOf } from '../world/time';
import { type Lock, locks, ownLock } from './records';

const locking = { right: 'goods_reserve' } as const;

/**
 * Times are compared as text, so both sides need the same sortable format. A lock that expires at
 * this very moment already counts as late.
 */
const isLate = ({ expire_time }: Lock) => expire_time <= nowText();
/**
 * Late locks are included, because passing expire_time does not change order_status here; a late
 * lock can still be edited or released.
 */
const inForce = (world: World, shopId: number) =>
  locks(world).filter(({ shop_id, order_status }) => shop_id === shopId && order_status === lockStatus.inForce);
const customerOf = (world: World, { c_id }: Lock) => world.customers.find(({ id }) => id === c_id);

// Hands over one staff id per lock, not per person: somebody with three locks in force stands in
// the result three times.
countAsTodo('reserve_count', (world, shopId) => inForce(world, shopId).map(({ staff_id }) => staff_id));
countAsTodo('reserve_timeout', (world, shopId) =>
  inForce(world, shopId)
    .filter(isLate)
    .map(({ staff_id }) => staff_id),
);

/**
 * Joins a lock with its goods, warehouse, customer and names, looked up anew at the time of the
 * call. The lock's own fields are spread first, so the looked-up ones win where names meet.
 */
function shown(call: Call, lock: Lock) {
  const { world } = call;
  const customer = customerOf(world, lock);
  // The recycle bin is searched as well, so a lock whose goods lie there can still be shown with
  // them.
  const goods = [...world.goods, ...recycleBin(world)].find(({ id }) => id === lock.goods_id);
  return {
    ...lock,
    order_reality_price: lock.reality_price,
    goods: goods && shownTo(call, goods),
    warehouse: world.warehouses.find(({ id }) => id === lock.w_id),
    c_name: customer?.name ?? '',
    customer: customer && { type: customer.type },
    reserve_user: staffNamed(world, lock.staff_id),
    sub_shop_name: world.subShops.find(({ id }) => id === lock.sub_shop_id)?.shop_name,
  };
}

/** The locks that meet the conditions with their goods, the newest first. */
function locksFor(query: LockQuery, call: Call) {
  const { world, session } = call;
  // A missing end becomes '9', which sorts after any time text whose year begins with 1 or 2, so
  // nothing is cut off. For is_timeout, 1 keeps the late locks, another non-zero value those still
  // in time, and 0 or nothing keeps both.
  const { keyword, is_timeout, create_start_time = '', create_end_time = '9' } = query;
  // Goods are joined from world.goods alone: a lock whose goods are just in the recycle bin gives
  // no row, neither in the list nor in the totals.
  return locks(world)
    .filter(({ shop_id, order_status }) => shop_id === session.shopId && order_status === query.order_status)
    .flatMap((lock) => world.goods.filter(({ id }) => id === lock.goods_id).map((goods) => ({ lock, goods })))
    .filter(
      ({ lock, goods }) =>
        seesOrder(call, lock) &&
        fitsGoods(world, goods, query) &&
        isAmong(query.reserve_staff_id, lock.staff_id) &&
        isAmong(query.w_id, lock.w_id) &&
        (!is_timeout || isLate(lock) === (is_timeout === 1)) &&
        lock.created_at >= create_start_time &&
        lock.created_at <= create_end_time &&
        hasWord(keyword, lock.order_no, goods.stock_code, goods.goods_title, customerOf(world, lock)?.name),
    )
    .sort((one, other) => other.lock.created_at.localeCompare(one.lock.created_at) || other.lock.id - one.lock.id);
}

answer(preGoodsDetail, ({ order_no }, call) => shown(call, ownLock(call, order_no)));

answer(preGoodsList, (query, call) => {
  const { data, ...place } = page(locksFor(query, call), query);
  // The spread must come before goods and reserveUser: the short goods object with its three
  // fields replaces the full one from shown.
  const rows = data.map(({ lock, goods: { stock_code, front_pic, goods_title } }) => ({
    ...shown(call, lock),
    goods: { goods_stock_code: stock_code, front_pic, goods_title },
    reserveUser: staffNamed(call.world, lock.staff_id),
  }));
  return { ...place, data: rows };
});

answer(lockGoodsCount, (query, call) => {
  const rows = locksFor(query, call);
  // Sums run over all rows that match, not over one page. Cost is per piece and is multiplied by
  // goods_num, while reality_price already covers the whole lock and is added as it is.
  return {
    lock_goods_stock_count: sumBy(rows, ({ lock }) => lock.goods_num),
    lock_goods_deposit_amount: sumBy(rows, ({ lock }) => lock.before_money),
    total_cost: hasRight(call, 'goods_cost_price')
      ? sumBy(rows, ({ lock, goods }) => goods.cost_price * lock.goods_num)
      : '-',
    total_retail: sumBy(rows, ({ lock }) => lock.reality_price),
    reality_after_money: sumBy(rows, ({ lock }) => lock.after_money),
  };
});

/**
 * Refuses unknown staff, customers or durations, and returns the fields that go into a lock. The
 * start is a parameter so that an edit counts from the day of locking: a lock placed on the 1st
 * and changed on the 3rd to 5 days expires on the 6th.
 */
function termsOf(
  { world, session }: Call,
  { reserve_staff_id, c_id, reserve_date, remark }: LockTerms,
  created_at: string,
) {
  refuseUnless(
    world.staff.some(({ id, boss_shop_id }) => id === reserve_staff_id && boss_shop_id === session.shopId),
    '员工不存在',
  );
  // Customers with shop_id 0 are accepted for any shop.
  refuseUnless(
    world.customers.some(({ id, shop_id }) => id === c_id && [0, session.shopId].includes(shop_id)),
    '客户不存在',
  );
  refuseUnless([1, 3, 5, 10, 15].includes(reserve_date), '锁单时长不正确');
  const expire_time = timeText(momentOf(created_at) + reserve_date * day);
  return { staff_id: reserve_staff_id, c_id, reserve_date, remark, created_at, expire_time };
}

function amountsOf({ reality_price, before_money, after_money }: LockAmounts) {
  for (const amount of [reality_price, before_money, after_money]) checkFen(amount);
  // Deposit and remainder must make up the price exactly: 30000 and 270000 pass for 300000, while
  // 30000 and 260000 are refused.
  refuseUnless(before_money + after_money === reality_price, '金额不正确');
  return { reality_price, before_money, after_money };
}

answer(
  preGoods,
  ({ goods_data, ...given }, call) => {
    const { world, session } = call;
    refuseUnless(goods_data.length > 0, '请选择商品');
    const terms = termsOf(call, given, nowText());
    // Nothing is changed while the moves are built, so a refusal here leaves stock and locks as
    // they were. An unknown goods_code becomes id 0 and is reported below together with the other
    // rows.
    const moves = goods_data.map(
      (row) =>
        ({
          stock_id: row.stock_id,
          amounts: amountsOf(row),
          goods_id: shopGoods(call).find(({ goods_code }) => goods_code === row.goods_code)?.id ?? 0,
          warehouse_id: ownWarehouse(call, row.w_id).id,
          count: row.goods_num,
          from: 'sellable',
          to: 'locked',
        }) as const,
    );
    // Type 1 marks rows whose goods were not found, type 2 those that lack pieces. Rows with id 0
    // are kept out of the stock check, as there is no goods item to count.
    const error_data = [
      ...moves.filter(({ goods_id }) => !goods_id).map(({ stock_id }) => ({ stock_id, type: 1 })),
      ...lackingMoves(
        world,
        moves.filter(({ goods_id }) => goods_id),
      ).map(({ stock_id }) => ({ stock_id, type: 2 })),
    ];
    // Thrown before the first move, so one bad row stops the whole request and no lock is placed.
    if (error_data.length > 0) throw new Refusal(replyCodes.piecesLacking, '部分商品无法锁单', { error_data });
    for (const move of moves) {
      // Taken inside the loop, after the previous lock was pushed, so that rows of one request get
      // different ids. Id 7 gives SD100007, the same numbering as the sample locks have.
      const id = nextId(locks(world));
      const order_no = `SD${100_000 + id}`;
      moveStock(call, { entry: '商品锁单', order_no }, [move]);
      const pieces = { goods_id: move.goods_id, goods_num: move.count, w_id: move.warehouse_id };
      locks(world).push({
        id,
        shop_id: session.shopId,
        order_no,
        order_status: lockStatus.inForce,
        ...pieces,
        ...terms,
        ...move.amounts,
      });
    }
  },
  locking,
);

/**
 * Finds the caller's lock and refuses it unless it is in force. Editing and releasing both start
 * here, which keeps a second release from moving the same pieces back twice.
 */
function openLock(call: Call, order_no: string) {
  const lock = ownLock(call, order_no);
  refuseUnless(
    lock.order_status === lockStatus.inForce,
    lock.order_status === lockStatus.sold ? '该锁单已开单' : '该锁单已关闭',
  );
  return lock;
}

answer(
  preEditGoods,
  (params, call) => {
    const lock = openLock(call, params.order_no);
    // Both argument calls finish before Object.assign writes, so a refused term or amount leaves
    // the lock unchanged. Goods, count and warehouse are not touched by an edit.
    Object.assign(lock, termsOf(call, params, lock.created_at), amountsOf(params));
    writeHistory(call, ownGoods(call, { id: lock.goods_id }), { entry: '编辑锁单' }, [`单号：${lock.order_no}`]);
  },
  locking,
);

answer(
  cancelPreGoods,
  ({ order_no }, call) => {
    const lock = openLock(call, order_no);
    moveStock(call, { entry: '商品解锁', order_no }, [
      { goods_id: lock.goods_id, warehouse_id: lock.w_id, count: lock.goods_num, from: 'locked', to: 'sellable' },
    ]);
    // Set after the move: if moveStock throws, the lock stays in force. The record is kept with
    // its new status.
    lock.order_status = lockStatus.released;
  },
  locking,
);
