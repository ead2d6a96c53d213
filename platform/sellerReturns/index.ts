/*
 * Handles goods that go back to the customer they came from: listing, opening in a batch,
 * recording the refund and cancelling. Reads go through the returns that the caller may see in the
 * own shop, and changes to one return also need it to be awaiting its refund. A batch is checked
 * as a whole before the first return is opened, so it goes through entirely or reports its errors.
 */
import {
  getInOutCount,
  getInOutDetail,
  getInOutList,
  inOutBatchCreate,
  inOutCancelQuit,
  inOutQuitMoney,
} from '@/features/sellerReturns/api';
import { sellerReturnStatus } from '@/features/sellerReturns/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { shownTo } from '../erp/goods';
import { byId, hasWord, isAmong } from '../records';
import { checkFen } from '../sales/book';
import { shopGoods, staffNamed, staffOf } from '../standing';
import { lackingMoves } from '../stock';
import { refuseWhileCounted } from '../stockChecks/records';
import { fitsGoods, ownWarehouse, seesOrder } from '../warehouses/records';
import { countAsTodo } from '../workbench/records';
import type { World } from '../world';
import { cancelReturn, openReturn, recordRefund, type SellerReturn, sellerReturns } from './records';

/**
 * Handed to the three answers that change something; the queries do without it.
 */
const returning = { right: 'goods_in_return' } as const;

/**
 * Without a wanted status, returns of all statuses pass. The shop is that of the goods, as the
 * return is not asked for one.
 */
const returnsOf = (world: World, shopId: number, wanted?: number) =>
  sellerReturns(world).filter(({ goods, status }) => goods.shop_id === shopId && (!wanted || status === wanted));

const seenReturns = (call: Call, wanted?: number) =>
  returnsOf(call.world, call.session.shopId, wanted).filter((order) => seesOrder(call, order));

/**
 * Searches just what the caller sees, so a return of another shop gets the same message as one
 * that does not exist.
 */
const ownReturn = (call: Call, id: number) => byId(seenReturns(call), id, '退货单不存在');

/**
 * Refund and cancelling both start here, which keeps a return from being settled twice. The
 * message tells a completed return from a cancelled one.
 */
function waitingReturn(call: Call, id: number) {
  const order = ownReturn(call, id);
  refuseUnless(
    order.status === sellerReturnStatus.awaitsRefund,
    order.status === sellerReturnStatus.completed ? '该退货单已完成' : '该退货单已取消',
  );
  return order;
}

/**
 * moved is taken out and stays internal. The goods pass through shownTo, which gets the call
 * along, and the customer is lifted from the goods to the top level.
 */
const shown = (call: Call, { moved: _, ...order }: SellerReturn) => ({
  ...order,
  goods: shownTo(call, order.goods),
  staff: staffNamed(call.world, order.staff_id),
  warehouse: call.world.warehouses.find(({ id }) => id === order.w_id),
  customer: order.goods.customer,
});

// Gives one staff id for each waiting return, repeated if someone has several. There is no call
// here, so seesOrder does not apply.
countAsTodo('refund_not_pay_count', (world, shopId) => returnsOf(world, shopId, 1).map(({ staff_id }) => staff_id));

// Newest first, and at the same time the higher id first, which keeps pages stable. The filter has
// already made a new array, so sorting leaves the stored order alone.
answer(getInOutList, (query, call) =>
  page(
    seenReturns(call, query.status)
      .filter(
        ({ goods, return_no, staff_id, w_id }) =>
          fitsGoods(call.world, goods, query) &&
          isAmong(query.staff_id, staff_id) &&
          isAmong(query.w_id, w_id) &&
          hasWord(query.keyword, return_no, goods.stock_code, goods.goods_title),
      )
      .sort((one, other) => other.created_at.localeCompare(one.created_at) || other.id - one.id)
      .map((order) => shown(call, order)),
    query,
  ),
);

answer(getInOutCount, (_, call) => ({ wait_refund_count: seenReturns(call, 1).length }));
answer(getInOutDetail, ({ id }, call) => shown(call, ownReturn(call, id)));

answer(
  inOutBatchCreate,
  ({ c_id, reason, is_refunded, goods_type, goods_list, refund_voucher = '' }, call) => {
    const { world } = call;
    refuseUnless(goods_list.length > 0, '请选择商品');
    // A voucher is demanded just when the money is said to have been paid back already.
    refuseUnless(is_refunded !== 1 || refund_voucher, '请添加退款凭证');
    // Failing lines are collected here, so the caller learns of all of them at once, each with its
    // stock id.
    const error_data: { goods_warehouse_stock_id?: number; message: string }[] = [];
    const moves = goods_list.flatMap((line) => {
      const { goods_warehouse_stock_id, w_id, return_num } = line;
      checkFen(line.refund_amount_c);
      // The empty array makes flatMap drop the line, so moves holds just the lines that passed.
      const refuse = (message: string) => {
        error_data.push({ goods_warehouse_stock_id, message });
        return [];
      };
      // The line names a stock entry, not the goods, so the goods are found through their
      // warehouse stocks.
      const goods = shopGoods(call).find((one) =>
        one.goods_warehouse_stocks.some(({ id }) => id === goods_warehouse_stock_id),
      );
      if (!goods) return refuse('商品已删除');
      if (goods.goods_type !== goods_type) return refuse('商品类型不一致');
      // Goods that have a customer may go back to that one alone; goods without a customer are
      // accepted for any.
      if (goods.customer && goods.customer.id !== c_id) return refuse('不是该客户的商品');
      return {
        line,
        goods,
        goods_id: goods.id,
        warehouse_id: ownWarehouse(call, w_id).id,
        count: return_num,
        from: 'sellable',
        to: 'outside',
      } as const;
    });
    // The moves are checked together, after the loop, so that several lines drawing on the same
    // stock can be seen as one demand. Each move carries its line, which is how the error finds
    // its stock id.
    for (const { line } of lackingMoves(world, moves)) {
      error_data.push({ goods_warehouse_stock_id: line.goods_warehouse_stock_id, message: '可售库存不足' });
    }
    if (error_data.length > 0) return { error_data };
    // This has to stand before the loop: a refusal in the middle of it would leave some returns
    // already opened.
    refuseWhileCounted(world, ...moves.map(({ goods_id }) => goods_id));
    for (const {
      goods,
      line: { w_id, return_num, refund_amount_c },
    } of moves) {
      // A caller without a staff entry is recorded as 0.
      const fields = { goods, w_id, return_num, refund_amount_c, reason, staff_id: staffOf(call)?.id ?? 0 };
      const order = openReturn(call, sellerReturns(world), fields);
      // When the money has already been paid, the refund is recorded at once with the agreed
      // amount, and no separate refund call is needed.
      if (is_refunded === 1) recordRefund(order, refund_amount_c, refund_voucher);
    }
    return null;
  },
  returning,
);

answer(inOutCancelQuit, ({ id }, call) => cancelReturn(call, waitingReturn(call, id)), returning);

answer(
  inOutQuitMoney,
  ({ id, refund_amount, refund_voucher }, call) => {
    checkFen(refund_amount);
    refuseUnless(refund_voucher, '请添加退款凭证');
    // The amount given here may differ from the one agreed when the return was opened; the two are
    // not compared at this point.
    recordRefund(waitingReturn(call, id), refund_amount, refund_voucher);
  },
  returning,
);
