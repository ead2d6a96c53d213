import { mapKeys } from 'es-toolkit';
import { stockStatus } from '@/core/codes/goods';
import type { Endpoint } from '@/core/request/endpoint';
import { salesCustomerListApi } from '@/erp/common/api';
import * as api from '@/features/consignment/api';
import { orderStatus, returnStatus } from '@/features/consignment/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { goodsFor, goodsPage } from '../erp/goods';
import { byId, found, hasWord, isAmong } from '../records';
import { shopById, shopOf, shopStaffOf } from '../standing';
import { deskShopId } from '../world/shops';
import { addToReturn, dropLines, openReturn, shipReturn, signOrder, storeOrder, takeFromReturn } from './books';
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
import { lineIn, seenLine } from './shop';

/** For those in charge of a consignment shop; parcels go to the chain's own desk only. */
const atDesk = <P extends object, R>(endpoint: Endpoint<P, R>, answering: (params: P, call: Call) => R) =>
  answer(
    endpoint,
    (params, call) => {
      refuseUnless(shopOf(call).shop_type === 3, '仅寄卖门店可使用此功能');
      return answering(params, call);
    },
    { ownerOnly: true },
  );

const ordersAt = (call: Call) =>
  consignments(call.world)
    .orders.filter((order) => maySee(call, order))
    .reverse();

const orderAt = (call: Call, orderId: number) => byId(ordersAt(call), orderId, '寄出单不存在');

const ordersFor = (call: Call, { keyword, shop_id, start_time, end_time }: api.GoodsInQuery) =>
  ordersAt(call).filter(
    ({ name, created_at, ...order }) =>
      hasWord(keyword, name) &&
      isAmong(shop_id, order.shop_id) &&
      (!start_time || created_at >= String(start_time)) &&
      (!end_time || created_at <= String(end_time)),
  );

atDesk(api.salesGoodsListApi, (query, call) =>
  page(
    inState(ordersFor(call, query), query.status).map((order) => orderRow(call.world, order)),
    query,
  ),
);

atDesk(api.salesGoodsCountApi, (query, call) =>
  countBy(
    ordersFor(call, query).map(({ status }) => status),
    ['', 'wait_sign', 'wait_confirm', 'in_stock'],
  ),
);

atDesk(api.salesLogisticsApi, ({ tracking_number }, call) => {
  const order = ordersAt(call).find((one) => one.tracking_number === String(tracking_number).trim());
  return orderRow(call.world, found(order, '未找到该物流单号对应的寄出单'));
});

atDesk(api.salesDetailApi, ({ id }, call) => orderRow(call.world, orderAt(call, id)));

atDesk(api.salesReceiveApi, ({ id, sign_voucher }, call) =>
  signOrder(consignments(call.world), call, orderAt(call, id), sign_voucher),
);

atDesk(api.salesDeleteApi, ({ consignment_id, id: ids }, call) => {
  const order = orderAt(call, consignment_id);
  refuseUnless(order.status === orderStatus.toCheck, '只有待确认的寄出单可以删除商品');
  dropLines(
    consignments(call.world),
    call,
    order,
    [...new Set(ids)].map((id) => lineIn(call, order, id)),
  );
});

atDesk(api.salesStorageApi, ({ id }, call) => storeOrder(consignments(call.world), call, orderAt(call, id)));

atDesk(api.salesStockListApi, (query, call) => page(inState(linesFor(call, query), query.status), query));

atDesk(api.salesStockCountApi, (query, call) => countLines(call, query));

atDesk(api.getDeskGoodsDetail, ({ id }, call) => lineRow(call, seenLine(call, id)));

atDesk(api.getBindInternalStaffApi, (_, call) =>
  shopStaffOf(call).map(({ id, staff_name }) => ({ id, realname: staff_name })),
);

atDesk(salesCustomerListApi, ({ keyword, inner_staff_id, ...paging }, call) => {
  const { world, session } = call;
  const staff = shopStaffOf(call);
  const rows = world.customers.flatMap(({ id, shop_id, customer_shop_id, name, phone, gender }) => {
    if (shop_id !== session.shopId || !customer_shop_id || !hasWord(keyword, name, phone)) return [];
    // The desk's staff share the customers in turn.
    if (!isAmong(inner_staff_id, staff[id % staff.length]?.id ?? 0)) return [];
    const counts = mapKeys(countLines(call, { shop_id: customer_shop_id }).status_count, (_, key) => `${key}_count`);
    const customer_shop = { avatar: shopById(world, customer_shop_id).new_avatar };
    return { ...counts, id, customer_shop_id, customer_shop, name, phone, gender };
  });
  return page(rows, paging);
});

// Returns

const returnsAt = ({ world, session }: Call) =>
  session.shopId === deskShopId ? [...consignments(world).returns].reverse() : [];

const returnAt = (call: Call, returnId: number) => byId(returnsAt(call), returnId, '退回单不存在');

function changeableReturn(call: Call, id: number) {
  const order = returnAt(call, id);
  refuseUnless(order.status === returnStatus.toConfirm, '商家已确认，无法修改退回单');
  return order;
}

const storedLines = (call: Call) =>
  consignments(call.world).lines.filter(({ copy }) => copy?.shop_id === call.session.shopId);

const linesOfShop = (call: Call, shopId: number, goodsIds: number[] = []) =>
  [...new Set(goodsIds)].map((id) =>
    found(
      storedLines(call).find(({ copy, order }) => copy?.id === id && order.shop_id === shopId),
      '该客户没有此寄卖商品',
    ),
  );

/** What a return holds is locked, so it is left out whether `filter_goods_id` names its line or its goods. */
atDesk(api.selectGoodsApi, (query, call) => {
  const copies = new Set(storedLines(call).map(({ copy }) => copy));
  return goodsPage(
    call,
    goodsFor({ ...query, goods_status: stockStatus.sellable }, call).filter((goods) => copies.has(goods)),
    query,
  );
});

atDesk(api.salesReturnListApi, ({ plessa_stock_code: code, ...query }, call) => {
  const rows = inState(returnsAt(call), query.status).filter(({ lines }) =>
    hasWord(code, ...lines.map(({ copy }) => copy?.stock_code)),
  );
  return page(
    rows.map((order) => returnRow(call.world, order)),
    query,
  );
});

atDesk(api.salesReturnCountApi, (_, call) => countReturns(returnsAt(call)));

atDesk(api.salesReturnDetailApi, ({ id }, call) => returnRow(call.world, returnAt(call, id)));

atDesk(api.salesReturnCreateApi, ({ goods_id, shop_id }, call) => {
  openReturn(consignments(call.world), call, shop_id, linesOfShop(call, shop_id, goods_id));
});

atDesk(api.salesReturnAddApi, ({ id, goods_id }, call) => {
  const order = changeableReturn(call, id);
  addToReturn(call, order, linesOfShop(call, order.shop_id, goods_id));
});

atDesk(api.salesReturnDeleteApi, ({ id, goods_id }, call) => {
  const order = changeableReturn(call, id);
  takeFromReturn(
    call,
    order,
    order.lines.filter(({ copy }) => copy && goods_id.includes(copy.id)),
  );
});

atDesk(api.salesReturnCancelApi, ({ id }, call) => {
  const books = consignments(call.world);
  const order = returnAt(call, id);
  refuseUnless(order.status < returnStatus.shipped, '已发货的退回单不能删除');
  takeFromReturn(call, order, order.lines);
  books.returns = books.returns.filter((one) => one !== order);
});

atDesk(api.salesReturnSendApi, ({ id, tracking_number = '', return_voucher }, call) =>
  shipReturn(call, returnAt(call, id), tracking_number.trim(), return_voucher),
);

atDesk(api.updateTrackingNumberApi, ({ id, tracking_number = '' }, call) => {
  const order = returnAt(call, id);
  refuseUnless(order.status === returnStatus.shipped, '该退回单尚未发货');
  refuseUnless(tracking_number.trim(), '新物流单号不能为空');
  order.tracking_number = tracking_number.trim();
});

atDesk(api.salesReturnLogisticsApi, ({ id }, call) => {
  const { sent_at, shop_id } = returnAt(call, id);
  return traceBetween(call.world, sent_at, deskShopId, shop_id);
});
