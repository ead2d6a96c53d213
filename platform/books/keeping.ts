/*
 * Builds a table of jobs keyed by name, each of which does one thing that a shop does with its
 * stock, from booking goods in to counting them. Apart from booking in, meeting a customer and
 * beginning a count, a job first reads a list to find a row in a fitting state, then sends the
 * change with ids and amounts from that row. An empty list makes the draw throw Refused, so the
 * change isn't sent. Jobs share no data here; one builds on another only through what the platform
 * has recorded.
 */
import { erpGoodsList, goodsLocationList } from '@/erp/common/api';
import { saveCustomer } from '@/features/customers/api';
import * as finance from '@/features/finance/api';
import {
  batchUpdateGoodsStatus,
  erpDelGoods,
  erpUpdateGoods,
  requestGoodsRedeem,
  requestPermanentDelete,
  requestPledgeGoodsList,
  requestRecycleGoodsList,
} from '@/features/goods/api';
import { erpAddGoods } from '@/features/inbound/api';
import { tradeBatchDelete, tradeBatchSync, tradeGoodsList } from '@/features/listings/api';
import { preGoodsList } from '@/features/locks/api';
import { saleOrderDetail, salesOrderList } from '@/features/sales/api';
import { getInOutList, inOutBatchCreate, inOutCancelQuit, inOutQuitMoney } from '@/features/sellerReturns/api';
import * as checks from '@/features/stockChecks/api';
import * as warehouses from '@/features/warehouses/api';
import { nowText } from '../clock';
import { type People, picture, type Work } from './people';
import { rowsOf } from './phone';

/** Goods on their way through the shop's stock, and the money that goes with them. */
export function keepingOf({ owner, desk, pick, any, anyOf, someone, inStock }: People): Work {
  // Looked up anew at each call, because a return that was cancelled or paid in an earlier run
  // should no longer be drawn. Both ways to finish a return start from status 1.
  const openReturn = () => anyOf(owner, getInOutList, { status: 1 });

  return {
    'book in': () => {
      // Prices are multiples of 100 fen from 100 to 2,000,000, sent as text: a pick of 4,999 gives
      // '500000'.
      const fen = String(100 * (1 + pick(20_000)));
      const isStandard = pick(3) === 0;
      // Standard goods are type 1 and come four at a time, so that a part of them can be sold,
      // returned or missed. The others come singly, with a type from 1 to 3.
      const goods_type = isStandard ? 1 : 1 + pick(3);
      const isPledge = goods_type === 3;
      // Type 3 is booked in with status 1 and never offered. Of the rest, one in two is offered
      // and then has a peer price for certain; goods that aren't offered get one in two cases of
      // three.
      const isOffered = !isPledge && pick(2) > 0;
      return someone()(erpAddGoods, {
        category_id: 1,
        brand_id: 101,
        goods_title: '盘点样品',
        front_pic: picture,
        degree: 990,
        in_stock_type: isStandard ? 1 : 2,
        stock_num: isStandard ? '4' : '1',
        goods_type,
        source: 2,
        customer_id: 2,
        is_recover: 1 + pick(2),
        warehouse_id: 1 + pick(3),
        ...{ cost_price: fen, agent_price: fen, retail_price: fen },
        ...(isOffered || pick(3) ? { peer_price: fen } : {}),
        goods_status_v2: isPledge ? 1 : 2,
        is_sync_trade: isOffered ? 1 : 0,
      });
    },
    'meet a customer': () => {
      const phone = String(13_700_000_000 + pick(1e8));
      return someone()(saveCustomer, { name: phone, phone, type: 2, gender: 1, account: [] });
    },
    'pay a seller': async () => {
      const { id, goods_cost_price, goods_num, goods_id, c_id } = await anyOf(owner, finance.getFinanceRecycleList, {
        status: 0,
      });
      // The list gives the cost of one piece, but the payment covers all of them: 3 pieces at
      // 20,000 make 60,000. goods_cost_price still goes along as the cost of one.
      const amount = goods_cost_price * goods_num;
      const paid = { amount, actual_amount: amount, payment_voucher: picture };
      await owner(finance.financeRecyclePayment, { id, goods_cost_price, goods_id, c_id, ...paid });
    },
    'refund by finance': async () => {
      const { id, refund_money: amount } = await anyOf(owner, finance.afterRefundList, { status: 0 });
      await owner(finance.afterRefundPayment, { id, amount, payment_voucher: picture });
    },
    'settle with a consignor': async () => {
      // Drawn once, since the line has to be paid from the same phone whose list showed it. Owner
      // and desk work in different shops, 101 and 107.
      const payer = any([owner, desk]);
      const line = await anyOf(payer, finance.consignPaymentList, { status: 1 });
      await payer(finance.consignPayment, {
        total_num: line.goods_num,
        total_actual_amount: line.cost_price,
        staff_id: '',
        c_id: line.c_id,
        payment_time: nowText(),
        payment_voucher: picture,
        goods: [
          {
            order_no: line.order_no,
            id: line.goods_id,
            stock_code: line.goods_stock_code,
            actual_amount: line.cost_price,
            num: line.goods_num,
          },
        ],
      });
    },
    redeem: async () => {
      const { id } = await anyOf(owner, requestPledgeGoodsList, { pledge_filter: 1 });
      await owner(requestGoodsRedeem, { id, redeem_price: '90000' });
    },
    'say what goods are': async () => {
      const { id } = await anyOf(owner, erpGoodsList, { is_to_be_updated: 1, update_type: 1 });
      await owner(erpUpdateGoods, { type: 2, goods_type: 1, ids: String(id) });
    },
    'say where goods are from': async () => {
      const { id } = await anyOf(owner, erpGoodsList, { is_to_be_updated: 1, update_type: 2 });
      await owner(erpUpdateGoods, { type: 1, source: 2, ids: String(id) });
    },
    shelve: async () => {
      const { id } = await anyOf(owner, erpGoodsList, {});
      await owner(batchUpdateGoodsStatus, { status: any([1, 2] as const), goods_ids: [id] });
    },
    'put on the market': async () => {
      const { goods_warehouse_stock_id = 0 } = await anyOf(owner, erpGoodsList, {
        goods_status: 1,
        is_sync_trade: 0,
        data_missing: 4,
      });
      await owner(tradeBatchSync, { goods_warehouse_stock_ids: [goods_warehouse_stock_id] });
    },
    'take off the market': async () => {
      const { goods_warehouse_stock_id } = await anyOf(owner, tradeGoodsList, { get_source: 'trade' });
      await owner(tradeBatchDelete, { is_all: 0, goods_warehouse_stock_ids: [goods_warehouse_stock_id] });
    },
    'delete goods with an order': async () => {
      // The list is read just for an order number; the goods id comes from the order's detail.
      // That aims the deletion at goods an order refers to, which a draw from the goods list
      // wouldn't ensure.
      const { order_no } = await anyOf(owner, salesOrderList, {});
      await owner(erpDelGoods, { id: (await owner(saleOrderDetail, { order_no })).goods_id });
    },
    'delete goods': async () => owner(erpDelGoods, { id: (await anyOf(owner, erpGoodsList, {})).id }),
    'delete goods for good': async () =>
      owner(requestPermanentDelete, { ids: [(await anyOf(owner, requestRecycleGoodsList, {})).id] }),
    move: async () => {
      // Half of the goods are locked, as their locks have to follow them.
      const lock = pick(2) ? await anyOf(owner, preGoodsList, { order_status: 0 }) : undefined;
      // A lock decides the warehouse and, through the keyword, the goods. Without one the
      // warehouse is 1, 2 or 3, and the undefined keyword is left out of the request by the phone.
      const from_w_id = lock?.w_id ?? 1 + pick(3);
      const { id, stock_code, stock_num } = await anyOf(owner, erpGoodsList, {
        w_id: from_w_id,
        goods_status: 4,
        keyword: lock?.goods?.goods_stock_code,
      });
      // The target is the next warehouse in a ring, 1 to 2, 2 to 3 and 3 to 1, so it always
      // differs from the source. The full stock_num of the row goes, not a part of it.
      await owner(warehouses.transferStockBuild, {
        from_w_id,
        to_w_id: 1 + (from_w_id % 3),
        memo: '',
        goods_list: [{ id, goods_stock_code: stock_code, num: stock_num }],
      });
    },
    'take out': async () => {
      const { goods, row } = await inStock(owner);
      await owner(warehouses.createInOrOutStockOrder, {
        w_id: row.warehouse_id,
        goods_data: [{ goods_code: goods.goods_code, movement_num: 1 }],
        apply_staff_id: any([11, 12]),
        remark: '',
        movement_type: 2,
      });
    },
    'bring in': async () => {
      const { goods_code } = await anyOf(owner, erpGoodsList, { w_id: 0 });
      await owner(warehouses.createInOrOutStockOrder, {
        w_id: 1 + pick(3),
        goods_data: [{ goods_code, movement_num: 1 }],
        apply_staff_id: 11,
        remark: '',
        movement_type: 1,
      });
    },
    'find a place': async () => {
      const { id: position_id } = any(await owner(goodsLocationList, {}));
      const { id } = await anyOf(owner, erpGoodsList, { goods_status: 1 });
      await owner(warehouses.addGoodsPosition, { position_id, goods_ids: String(id) });
    },
    'fill a temporary warehouse': async () => {
      const { id: temporary_warehouse_id } = await anyOf(owner, warehouses.temporaryStockList, {});
      const { id } = await anyOf(owner, erpGoodsList, {
        filter_temporary_warehouse_id: temporary_warehouse_id,
        in_stock_type: any([1, 2]),
      });
      await owner(warehouses.addTemporaryGoods, { temporary_warehouse_id, goods_ids: String(id) });
    },
    'give back': async () => {
      const { goods, row, count } = await inStock(owner);
      // count lies between 1 and the row's available pieces, and both ids come from that same row,
      // so the return asks for no more than the row had when it was read.
      const line = {
        return_num: count,
        w_id: row.warehouse_id,
        goods_warehouse_stock_id: row.id,
        refund_amount_c: 100,
      };
      await someone()(inOutBatchCreate, {
        c_id: goods.customer?.id ?? '',
        reason: '',
        is_refunded: 0,
        goods_type: goods.goods_type,
        goods_list: [line],
      });
    },
    'take a return back': async () => owner(inOutCancelQuit, { id: (await openReturn()).id }),
    'be paid for a return': async () =>
      owner(inOutQuitMoney, { id: (await openReturn()).id, refund_amount: 100, refund_voucher: picture }),
    'begin a count': () =>
      owner(checks.saveStockCheck, {
        check_type: 1,
        check_staff_ids: '1,11',
        warehouse_ids: String(1 + pick(3)),
        category_ids: any(['1', '158']),
      }),
    'count some goods': async () => {
      const { id: warehouse_check_id } = await anyOf(owner, checks.stockCheckList, { status: 0 });
      // These are the rows still uncounted when the job starts. They aren't read again between
      // turns, so the same row can be drawn twice, and a refusal ends the remaining turns.
      const rows = await rowsOf(owner, checks.stockCheckGoodsList, { warehouse_check_id, is_check: 0 });
      const several = rows.filter(({ stock_num }) => stock_num > 1);
      // Odd turns draw from goods with more than one piece, if there are any, because only those
      // can be partly missing; a single piece is either found or gone.
      for (let turn = 0; turn < 6; turn += 1) {
        const { id, stock_num } = any(turn % 2 && several.length > 0 ? several : rows);
        // Anything from none to all of the pieces may be missing, and the two numbers add up to
        // stock_num. With 4 in stock and 1 missing, exist_num is 3 and not_exist_num is 1,
        // reported as a loss; with none missing the plain count is sent.
        const missing = pick(stock_num + 1);
        const found = { warehouse_check_detail_id: id, exist_num: stock_num - missing };
        const counter = someone();
        if (missing === 0) await counter(checks.checkStockGoods, found);
        else await counter(checks.checkStockGoodsLoss, { ...found, not_exist_num: missing, remark: '' });
      }
    },
    'end a count': async () =>
      owner(checks.completeStockCheck, { id: (await anyOf(owner, checks.stockCheckList, { status: 0 })).id }),
  };
}
