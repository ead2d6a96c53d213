/*
 * Serves the orders for which an item is sent in: lists, counts, detail, cancelling and the
 * parcel's shipping data. realOrder shapes each stored order, and both the list and the counts run
 * through realOrders. Posting the item starts a chain of timers that receives it, gives the
 * verdict, tells the user and sends it back. The stored order's status and way carry the progress
 * between these calls.
 */
import {
  cancelRealOrder,
  getRealOrderDetail,
  getRealOrderList,
  getRealOrderListCount,
  postMyCommodity,
  updateIdentityLogisticinfo,
} from '@/features/identifyOrders/api';
import { itemOrderStatus } from '@/features/identifyOrders/codes';
import type { RealOrder } from '@/features/identifyOrders/types';
import { answer, type Call, page, Refusal } from '../answer';
import { notify } from '../chat/records';
import { aMoment, later, nowText } from '../clock';
import { handIn } from '../courier';
import { type IdentOrder, services, termsOf } from '../identify/orders';
import { findOrder, ordersOf } from '../identify/records';
import { found } from '../records';
import { boundGoods } from '../stock';
import type { Goods, World } from '../world';
import { cancel, passes } from './byPhotos';

/** Stands for an item of this brand that was sent in. */
export function sampleItem(world: World, brandId: number, categoryId: number) {
  // Goods of the same brand are preferred, then the first of the category; a category without
  // goods gives undefined, for which centrePhotos returns no pictures.
  const like = world.goods.filter(({ category_id }) => category_id === categoryId);
  return like.find(({ brand }) => brand.id === brandId) ?? like[0];
}

/** What the centre photographs of an item. */
export const centrePhotos = (goods?: Pick<Goods, 'front_pic' | 'replenish_pic'>) =>
  goods ? [goods.front_pic, ...goods.replenish_pic.split(',')].filter(Boolean) : [];

function realOrder(order: IdentOrder, call: Call): RealOrder[] {
  const { id, type, state, brand, category, way, verdict, created_at, zj_c_id, zj_b_id, stock_code } = order;
  // Orders judged from photos have type 0 and vanish here, so they show up neither in the list nor
  // in the counts, and the detail treats them as not found.
  if (type !== 1 && type !== 2) return [];
  const { price, fee } = termsOf(call, type);
  // Goods tied to the order by stock code come first; otherwise a similar item stands in for the
  // one sent.
  const item =
    call.world.goods.find((goods) => goods.stock_code === stock_code) ?? sampleItem(call.world, brand.id, category.id);
  // The pictures appear together with the verdict, not before.
  const photos = verdict ? centrePhotos(item) : [];
  // A paid order without a status of its own shows as 35; unpaid and closed orders show as 30 and
  // 40. Until payment, the amount is the current fee.
  return [
    {
      id,
      order_no: order.order_num,
      status: { unpaid: 30, paid: order.status ?? 35, closed: 40 }[state],
      shipping_status: way?.back ? 1 : 0,
      appraisal_result: verdict?.result ?? 0,
      result_time: verdict?.at ?? '',
      photos: JSON.stringify(photos.map((result) => ({ result }))),
      created_at,
      pay_time: order.payment_at,
      payment_paid: state === 'paid' ? order.paid_amount : fee,
      brand,
      category: category.name,
      category_id: category.id,
      server: {
        service_name: services[type].title,
        appraisal: price.appraisal,
        service_member_price: price.member_price,
      },
      zj_c_id,
      zj_b_id,
      send_out_shipment_number: way?.out.number,
      send_out_code: way?.out.code,
      send_out_phone: way?.out.phone,
      send_back_shipment_number: way?.back?.number,
      send_back_code: way?.back?.code,
      send_back_phone: way?.back?.phone,
      send_back: way && { ...way.sender, id },
      merchant_goods_stock: stock_code ? boundGoods(call.world, stock_code) : null,
    },
  ];
}

/**
 * The condition is tested on the stored order, before shaping, because it needs fields such as
 * insured_amount that the shaped one lacks.
 */
const realOrders = (call: Call, keep: (order: IdentOrder) => boolean = () => true) =>
  ordersOf(call.world, call.session.userId)
    .filter(keep)
    .flatMap((order) => realOrder(order, call))
    .reverse();

/** States that share a tab. */
const tabOf = (status: number) => ({ 3: 2, 8: 2, 15: 11 })[status] ?? status;

// The tab is compared after folding: an order in status 8 appears under 2 and one in 15 under 11.
// Without a status asked for, all are listed.
answer(getRealOrderList, (query, call) =>
  page(
    realOrders(call, (order) => passes(order, query)).filter(
      ({ status }) => !query.status || tabOf(status) === query.status,
    ),
    query,
  ),
);

// Counts go by the exact status, not by tab: two orders in 2 and one in 3 give 2 and 1 under
// separate keys. A status that no order has is absent rather than 0.
answer(getRealOrderListCount, (_, call) => {
  const counts: Record<number, number> = {};
  for (const { status } of realOrders(call)) counts[status] = (counts[status] ?? 0) + 1;
  return counts;
});

answer(getRealOrderDetail, ({ id }, call) => found(realOrder(findOrder(call, { id }), call)[0], '订单不存在', 40420));

answer(cancelRealOrder, ({ id }, call) => cancel(findOrder(call, { id })));

/**
 * The way back swaps the two cities of the way out and keeps its phone. The number comes from the
 * order's id, so 4013 gives SF1620004013. An order that was never sent is skipped.
 */
export function sendBack(world: World, { id, way }: IdentOrder, sentAt = nowText()) {
  if (!way) return;
  const { to: from, from: to, phone } = way.out;
  way.back = handIn(world, { code: 'shunfeng', number: `SF${1_620_000_000 + id}`, phone, sentAt, from, to });
}

answer(postMyCommodity, ({ id, code, shipment_number: number, platform, user }, call) => {
  const { world } = call;
  const order = findOrder(call, { id });
  // The shaped status is compared instead of the stored one, because a paid order may hold none
  // yet and only realOrder fills in 35.
  if (realOrder(order, call)[0]?.status !== itemOrderStatus.toSend) throw new Refusal(40928, '该订单不是待发货状态');
  const out = handIn(world, { code, number, phone: user.phone, sentAt: nowText(), from: user.city, to: platform.city });
  // The way must be stored now, since sendBack reads it from the order when its timer fires.
  Object.assign(order, { status: itemOrderStatus.sent, way: { sender: user, out } });
  // The steps are counted from the posting, not from each other: receipt after 4 moments, the
  // verdict after 6 and the return after 8. They don't look at the status again.
  later(4 * aMoment, () => Object.assign(order, { status: itemOrderStatus.inWork }));
  later(6 * aMoment, () => {
    Object.assign(order, { status: itemOrderStatus.judged, verdict: { result: 1, at: nowText(), remark: '' } });
    const opens = { route: 'RealIdentificationDetailView', setup: { order_id: id } };
    notify(world, order.user_id, {
      title: services[order.type].title,
      content: '您的鉴定已有结果',
      message_type: 3,
      ...opens,
    });
  });
  later(8 * aMoment, () => sendBack(world, order));
});

answer(updateIdentityLogisticinfo, ({ id, code, shipment_number }, call) => {
  const { status, way } = findOrder(call, { id });
  // The number can be changed only until the first timer moves the order on to inWork.
  if (status !== itemOrderStatus.sent || !way) throw new Refusal(40928, '平台已签收，不能修改物流单号');
  // The way is the object that the order holds, so this changes the order itself. An empty code
  // keeps the carrier given before.
  Object.assign(way.out, { number: shipment_number, code: code || way.out.code });
});
