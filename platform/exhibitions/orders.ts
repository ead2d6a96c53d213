/*
 * Takes exhibition orders from quote to payment and manages who attends on them. A commit checks
 * the buyer, the lines and the stock, builds the order, fills its places and hands a bill to
 * `charge`, whose `settle` callback marks it paid. No status is stored: `statusOf` derives it, so
 * handlers change the payment time or closure, and lists, stock and booths follow. A place in
 * another user's order can be reached by phone number.
 */
import { isOneOf } from '@/core/codes/isOneOf';
import { replyCodes } from '@/core/request/codes';
import * as api from '@/features/exhibitions/api';
import { contactLack, kindOf } from '@/features/exhibitions/goods/rules';
import { isAnnual } from '@/features/exhibitions/orders/rules';
import { exhTypes, orderStatus, type PayInfoRequest } from '@/features/exhibitions/types';
import { answer, type Call, page, Refusal, refuseUnless } from '../answer';
import { charge } from '../bills';
import { nowText } from '../clock';
import { byId, found, nextId } from '../records';
import { userOf } from '../standing';
import { booths } from './catalogue';
import { ownPartner } from './people';
import {
  admitted,
  boughtBy,
  exhibitionOrders,
  exhibitions,
  invitedUsers,
  isBoothTaken,
  newOrder,
  nightsOf,
  type Order,
  openOrdersOf,
  ordersOf,
  priceOf,
  skuOf,
  statusOf,
  stockOf,
  takePlace,
} from './records';
import { shownOrder, shownPlace } from './shown';

/**
 * Callers pass one of the two keys; the absent one is undefined, which equals no order's id or
 * number. The search covers the user's own orders, so somebody else's is reported as not existing.
 */
const ownOrder = ({ world, session }: Call, key: { id?: number; order_num?: string }) =>
  found(
    ordersOf(world, session.userId).find(({ id, order_num }) => id === key.id || order_num === key.order_num),
    '订单不存在',
  );

/** What is bought and what it costs; the holder of an annual pass gets one ticket an order for nothing. */
function quote({ world, session }: Call, lines: Order['lines'], time_id: number[] = []) {
  // `time_id` counts the nights from 1, as the goods reply numbers them. Filtering the nights
  // keeps them in calendar order and drops repeats and unknown ids: [3, 1, 1] gives the first and
  // third night.
  const dates = nightsOf(exhibitions(world).onSale).filter((_, index) => time_id.includes(index + 1));
  const { goods, sku } = boughtBy({ lines });
  const hasPass = ordersOf(world, session.userId).some(
    (order) => statusOf(order) === orderStatus.usable && isAnnual(boughtBy(order).goods.exh_type),
  );
  // One unit comes off, whatever the count: three tickets at 19900 cost 59700, and 39800 with a
  // pass.
  return { lines, dates, amount: priceOf({ lines, dates }) - (hasPass && goods.yearpassfree ? sku.price : 0) };
}

const linesOf = ({ sku_id, count }: PayInfoRequest) => [{ sku_id, count }];

function bill({ world }: Call, order: Order, pay_type: number) {
  return charge(world, {
    way: pay_type === 2 ? 'alipay' : 'wechat',
    order_no: order.order_num,
    title: boughtBy(order).goods.title,
    amount: order.amount,
    // The order may time out or be cancelled after it was billed, so the test is handed over as a
    // callback, not made here.
    check: () => refuseUnless(statusOf(order) === orderStatus.unpaid, '订单已支付或已关闭'),
    settle() {
      order.payment_at = nowText();
    },
  });
}

function addPeople(call: Call, order: Order, ids: number[]) {
  const added = [...new Set(ids)].filter((id) => !order.places.some(({ partner_id }) => partner_id === id));
  // Places with nobody on them count as well: the sample tickets admit four and already have four
  // places, so nobody can be added there.
  refuseUnless(order.places.length + added.length <= admitted(order), '参会人数超过订单名额');
  // `map` looks up all the people before the first place is taken, so one unknown id leaves the
  // order unchanged.
  for (const { id } of added.map((one) => ownPartner(call, one))) takePlace(order, { partner_id: id });
}

answer(api.getExhibitionPayInfo, (request, call) => {
  const { amount, lines } = quote(call, linesOf(request), request.time_id);
  return { price: amount, attendee: admitted({ lines }) };
});

answer(api.meetingOrderCommit, (request, call) => {
  const { world } = call;
  const user_id = call.session.userId;
  refuseUnless(invitedUsers(world).has(user_id), '当前账号未被邀请参加展会');
  if (ordersOf(world, user_id).some((order) => statusOf(order) === orderStatus.unpaid))
    throw new Refusal(replyCodes.unpaidOrder, '您有一笔待支付订单，请处理后再进行购买～');

  const single = 'goods_id' in request ? request : undefined;
  // A request with `goods_id` buys a single variant; otherwise `sku_id` is a list of variants with
  // counts. The list form yields no booth or nights, so booths and rooms in it are refused below.
  const lines =
    'goods_id' in request ? linesOf(request) : request.sku_id.map(({ id, count }) => ({ sku_id: id, count }));
  const { location: contact, location_id, referrer_id, time_id, attendee_id = [] } = single ?? {};
  const bought = quote(call, lines, time_id);
  for (const { sku_id, count } of lines) {
    const { exh_type } = skuOf(sku_id).goods;
    refuseUnless(Number.isInteger(count) && count > 0 && count <= kindOf(exh_type).limit, '购买数量不正确');
    refuseUnless(exh_type !== exhTypes.booth || booths.some(({ id }) => id === location_id), '请选择展位');
    refuseUnless(exh_type !== exhTypes.room || bought.dates.length > 0, '请选择入住日期');
    refuseUnless(
      !isOneOf(exh_type, [exhTypes.booth, exhTypes.room]) || (contact && !contactLack(contact)),
      '请填写联系人信息',
    );
    // The new order isn't listed yet, so it doesn't count against its own stock or booth.
    if (count > stockOf(world, sku_id) || (location_id && isBoothTaken(world, location_id)))
      throw new Refusal(replyCodes.stockChanged, '商品库存发生变化，请重新下单');
  }

  // `exhibition` must stay the very object from `exhibitions(world)`: orders hold stock by
  // identity with it, and a copy would hold none. The quoted `amount` replaces the full price that
  // `newOrder` works out.
  const fields = { ...bought, user_id, exhibition: exhibitions(world).onSale, contact, location_id, referrer_id };
  const order = newOrder(nextId(exhibitionOrders(world)), fields);
  // Runs before the order is listed, so a refused attendee leaves no order in the list.
  addPeople(call, order, attendee_id);
  exhibitionOrders(world).unshift(order);
  return bill(call, order, request.pay_type);
});

answer(api.meetingPayOrder, ({ order_num, pay_type }, call) => bill(call, ownOrder(call, { order_num }), pay_type));

answer(api.meetingCancelOrder, ({ id }, call) => {
  const order = ownOrder(call, { id });
  refuseUnless(statusOf(order) === orderStatus.unpaid, '订单已支付或已关闭');
  // Closing is enough to release stock and booth, since closed orders hold neither.
  order.closure_type = 2;
  return {};
});

answer(api.meetingOrderList, ({ status, ...paging }, { world, session }) =>
  page(
    ordersOf(world, session.userId)
      .filter((order) => status === undefined || statusOf(order) === status)
      .map((order) => shownOrder(world, order)),
    paging,
  ),
);

answer(api.meetingOrderDetail, ({ order_num }, call) => shownOrder(call.world, ownOrder(call, { order_num })));

answer(api.exhibitionOrderAddAttendee, ({ order_num, attendee_id }, call) => {
  const order = ownOrder(call, { order_num });
  refuseUnless(statusOf(order) <= orderStatus.usable, '订单已结束');
  addPeople(call, order, attendee_id);
  return {};
});

answer(api.exhibitionUpdateAttendee, ({ id, order_num, attendee_id }, call) => {
  const { phone } = userOf(call.world, call.session.userId);
  // The place may be in somebody else's order, who has given it to the user by phone.
  const given = exhibitionOrders(call.world).find(({ places }) =>
    places.some((one) => one.id === id && !one.partner_id && one.phone === phone),
  );
  const order = given ?? ownOrder(call, { order_num });
  const place = byId(order.places, id, '名额不存在');
  // Once the exhibition has begun, or with an annual pass, a named person stays; an empty place
  // can still be filled.
  const isFixed = order.exhibition.actual_start_time <= nowText() || isAnnual(boughtBy(order).goods.exh_type);
  refuseUnless(statusOf(order) <= orderStatus.usable && !(isFixed && place.partner_id), '该订单不能更换参会人');
  refuseUnless(!order.places.some((one) => one !== place && one.partner_id === attendee_id), '该用户已在订单中');
  place.partner_id = ownPartner(call, attendee_id).id;
  return {};
});

/** The places of the user's own orders, and those that others gave to the user's phone. */
function placesOf({ world, session }: Call, status: number) {
  const { phone } = userOf(world, session.userId);
  // The inner filter comes after `shownPlace`, because that replaces the invited phone with the
  // attendee's own. The owner gets the places that have somebody on them; other users get those
  // that show their phone, even before they have answered.
  return exhibitionOrders(world)
    .filter((order) => statusOf(order) === status)
    .flatMap((order) =>
      order.places
        .map((place) => shownPlace(world, order, place))
        .filter((place) =>
          order.user_id === session.userId ? place.merchant_exhibition_attendee_id : place.phone === phone,
        )
        .map((place) => ({
          ...place,
          order_num: order.order_num,
          merchantExhibition: { name: order.exhibition.name },
          start_time: order.exhibition.actual_start_time,
          end_time: order.exhibition.end_time,
        })),
    );
}

answer(api.getMineRelatedExhibitions, ({ type }, call) =>
  placesOf(call, type === 2 ? orderStatus.finished : orderStatus.usable),
);

answer(api.getExhibitionUnreadCount, (_, call) => ({
  order_count: openOrdersOf(call.world, call.session.userId).length,
  exhibition_count: placesOf(call, 10).length,
}));
