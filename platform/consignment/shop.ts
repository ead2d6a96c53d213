/*
 * Answers a shop's calls about its send-out orders, their lines and the returns that come back
 * from the desk. Calls on an existing record first find it through ownOrder, ownReturn or
 * seenLine, then check its status, and after that change the books or build rows. Lines may be
 * changed until their order is stored, while the order itself may be deleted just until it is
 * signed for. Calls that change something carry the goods_edit right.
 */
import { goodsTypes } from '@/core/codes/goods';
import * as api from '@/features/consignment/api';
import { orderStatus, returnStatus } from '@/features/consignment/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { conditions } from '../goods/search';
import { byId, found } from '../records';
import { shopById, shopOf } from '../standing';
import { ownGoods } from '../stock';
import { deskShopId } from '../world/shops';
import {
  addLines,
  checkedBasis,
  checkedName,
  checkedPrice,
  dropLines,
  isTransferred,
  linesOf,
  type Order,
  openOrder,
  settledAt,
  shipOrder,
} from './books';
import { payeesOf } from './payees';
import { consignments } from './records';
import {
  countBy,
  countLines,
  countReturns,
  inState,
  lineRow,
  linesFor,
  maySee,
  orderRow,
  returnRow,
  traceBetween,
} from './rows';

const edits = { right: 'goods_edit' } as const;

// What is with the chain already has no sellable piece; a pledge isn't the shop's to consign.
conditions.is_consignment_goods = (goods, given, world) =>
  given !== 0 || (goods.goods_type !== goodsTypes.pledged && !isTransferred(consignments(world), goods));

/**
 * filter gives a new array, so reverse puts the latest order first without turning the books
 * around.
 */
const ordersOf = ({ world, session }: Call) =>
  consignments(world)
    .orders.filter(({ shop_id }) => shop_id === session.shopId)
    .reverse();

const ownOrder = (call: Call, orderId: number) => byId(ordersOf(call), orderId, '寄出单不存在');

function changeableOrder(call: Call, id: number) {
  const order = ownOrder(call, id);
  refuseUnless(order.status < orderStatus.stored, '已入库的寄出单不能修改');
  return order;
}

export const lineIn = ({ world }: Call, order: Order, lineId: number) =>
  byId(linesOf(consignments(world), order), lineId, '寄卖商品不存在');

/**
 * Wider than ownOrder: the desk finds lines of other shops here too, once their order has been
 * shipped. Callers that write need a further check for ownership.
 */
export const seenLine = (call: Call, lineId: number) =>
  found(
    consignments(call.world).lines.find(({ id, order }) => id === lineId && maySee(call, order)),
    '寄卖商品不存在',
  );

/**
 * The whole list is looked up and its prices checked before openOrder or addLines is entered, so
 * one refused entry leaves the books as they were. Omitted goods count as an empty list.
 */
const wantedOf = (call: Call, goods: api.PricedGoods[] = []) =>
  goods.map(({ goods_id, settle_price }) => ({
    goods: ownGoods(call, { id: goods_id }),
    settle_price: checkedPrice(settle_price),
  }));

answer(api.getConsignmentList, (query, call) =>
  page(
    inState(ordersOf(call), query.status).map((order) => orderRow(call.world, order)),
    query,
  ),
);

answer(api.getConsignmentListCount, (_, call) =>
  countBy(
    ordersOf(call).map(({ status }) => status),
    ['wait_send', 'wait_sign', 'wait_confirm', 'in_stock'],
  ),
);

answer(api.getConsignmentDetail, ({ id }, call) => orderRow(call.world, ownOrder(call, id)));

answer(
  api.createConsignmentOrder,
  ({ name, settle_price_field, goods }, call) => {
    const shop = shopOf(call);
    refuseUnless(shop.shop_type !== 3, '寄卖店铺不支持此功能');
    const fields = { shop_id: shop.id, name: checkedName(name), settle_price_field: checkedBasis(settle_price_field) };
    return { id: openOrder(consignments(call.world), call, fields, wantedOf(call, goods)).id };
  },
  edits,
);

answer(
  api.deleteConsignmentOrder,
  ({ id }, call) => {
    const books = consignments(call.world);
    const order = ownOrder(call, id);
    refuseUnless(order.status < orderStatus.toCheck, '已签收的寄出单不能删除');
    // The lines go first, while the order is still in the books. The next line replaces
    // books.orders with a new array, so don't hold on to the old one across this call.
    dropLines(books, call, order, linesOf(books, order));
    books.orders = books.orders.filter((one) => one !== order);
  },
  edits,
);

answer(api.consignmentExpressConfig, (_, { world }) => {
  const { shop_name, shop_phone, province, city, area, address } = shopById(world, deskShopId);
  // Province and city can bear the same name; the Set writes it once, so 上海市, 上海市, 徐汇区 becomes
  // 上海市徐汇区.
  return { name: shop_name, phone: shop_phone, address: [...new Set([province, city, area, address])].join('') };
});

answer(
  api.sendConsignment,
  ({ id, tracking_number = '', express_company }, call) => {
    refuseUnless(['shunfeng', 'jd'].includes(express_company), '平台仅支持顺丰、京东快递');
    // Settlements are paid into the default account, so a shop must have one before it ships.
    refuseUnless(
      payeesOf(call).some(({ is_default }) => is_default),
      '请先设置默认收款账号',
    );
    shipOrder(consignments(call.world), call, ownOrder(call, id), tracking_number.trim());
  },
  edits,
);

answer(api.consignmentExpressInquiry, ({ id }, call) => {
  const order = found(
    consignments(call.world).orders.find((one) => one.id === id && maySee(call, one)),
    '寄出单不存在',
  );
  return { data: traceBetween(call.world, order.sent_at, order.shop_id, deskShopId) };
});

answer(api.getConsignmentGoodsList, (query, call) => {
  const rows = inState(linesFor(call, query), query.status);
  // Two shapes: the list across orders comes in pages, the lines of one order as a plain array.
  return query.consignment_id === undefined ? page(rows, query) : rows;
});

answer(api.getConsignmentGoodsListCount, (query, call) => countLines(call, query));

answer(api.getConsignmentGoodsDetail, ({ id }, call) => lineRow(call, seenLine(call, id)));

answer(api.getConsignmentGoodsFlowLog, ({ goods_id, page_size }, call) => {
  // goods_id holds the id of a line here, not of a goods record.
  const line = seenLine(call, goods_id);
  const created_at = settledAt(call.world, line);
  // The payment entry isn't in the log but made from the settlement time. It goes in front before
  // the cut, so with a page_size of 3 it leaves room for two log entries.
  const paid = created_at ? [{ dot: '结', title: '寄卖结款', message: '货款已打至默认收款账号', created_at }] : [];
  return { data: [...paid, ...line.log].slice(0, page_size) };
});

answer(
  api.addConsignmentGoods,
  ({ consignment_id, goods }, call) =>
    addLines(consignments(call.world), call, changeableOrder(call, consignment_id), wantedOf(call, goods)),
  edits,
);

answer(
  api.batchDeleteConsignmentGoods,
  ({ consignment_id, ids }, call) => {
    const order = changeableOrder(call, consignment_id);
    // A repeated id would hand the same line over twice, hence the Set. The ids are resolved
    // before dropLines starts.
    dropLines(
      consignments(call.world),
      call,
      order,
      [...new Set(ids)].map((id) => lineIn(call, order, id)),
    );
  },
  edits,
);

answer(
  api.batchEditConsignmentGoodsPrice,
  ({ consignment_id, goods }, call) => {
    const order = changeableOrder(call, consignment_id);
    // Checks the whole batch before the first price is written, so a bad entry can't leave it half
    // changed.
    const changes = goods.map(({ id, settle_price }) => [lineIn(call, order, id), checkedPrice(settle_price)] as const);
    for (const [line, price] of changes) line.settle_price = price;
  },
  edits,
);

answer(
  api.editConsignmentGoods,
  ({ id, goods_title, settle_price }, call) => {
    const line = seenLine(call, id);
    // seenLine also lets the desk through, so this call is what holds the edit to the owning shop
    // and to orders not yet stored. Its result isn't needed.
    changeableOrder(call, line.order.id);
    refuseUnless(goods_title, '请输入商品名称');
    Object.assign(line, { goods_title, settle_price: checkedPrice(settle_price) });
  },
  edits,
);

const returnsOf = ({ world, session }: Call) =>
  consignments(world)
    .returns.filter(({ shop_id }) => shop_id === session.shopId)
    .reverse();

const ownReturn = (call: Call, returnId: number) => byId(returnsOf(call), returnId, '退回单不存在');

answer(api.getConsignmentReturnList, (query, call) =>
  page(
    inState(returnsOf(call), query.status).map((order) => returnRow(call.world, order)),
    query,
  ),
);

answer(api.getConsignmentReturnListCount, (_, call) => countReturns(returnsOf(call)));

answer(api.getConsignmentReturnDetail, ({ id }, call) => returnRow(call.world, ownReturn(call, id)));

answer(
  api.consignmentReturnConfirm,
  ({ id }, call) => {
    const order = ownReturn(call, id);
    // Confirming works once, from toConfirm to toShip, and a return without lines has nothing to
    // ship.
    refuseUnless(order.status === returnStatus.toConfirm, '该退回单已确认');
    refuseUnless(order.lines.length > 0, '退回单中没有商品');
    order.status = returnStatus.toShip;
  },
  edits,
);

answer(api.consignmentReturnExpressInquiry, ({ id }, call) => {
  const { sent_at, shop_id } = ownReturn(call, id);
  return traceBetween(call.world, sent_at, deskShopId, shop_id);
});
