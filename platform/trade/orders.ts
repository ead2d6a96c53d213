/*
 * Shows trade orders to their two parties and carries out what these may do after ordering:
 * receive, delay, cancel, appeal or change the address. Handlers first find the order through
 * ownOrder or ownPurchase, which refuse strangers, then test its status, and only then change it.
 * Lists, counts and details read the same stored orders, and shown turns an order into the shape
 * that the pages expect. Effects that run on with time, such as automatic receipt, lie in the
 * shared functions of records and read flags that are set here.
 */
import { inspectionResults } from '@/core/codes/inspection';
import { isOneOf } from '@/core/codes/isOneOf';
import { tradeStatus } from '@/core/codes/trade';
import {
  closeOrderInside,
  delayReceiveGoodsInside,
  orderCountInside,
  orderDetailInside,
  orderListInside,
  receiveGoodsInside,
  specialPageRead,
  submitAppeal,
  updateCommercialAddress,
} from '@/features/trade/api';
import type { TradeOrder } from '@/features/trade/types';
import { ownAddress } from '../address/records';
import { answer, type Call, page, refuseUnless } from '../answer';
import { noticesOf } from '../chat/records';
import { aMoment, later } from '../clock';
import { hasRole } from '../liteStock/records';
import { amountIn, buyerBail, moveMoney } from '../money';
import { hasRight, needRight, userOf } from '../standing';
import type { World } from '../world';
import { amountOf, changeDelivery, type Order, receiverOf, sellerIdOf, serviceRate, takeHomeOf } from './book';
import { photoOrderOf } from './photos';
import {
  closeOrder,
  isBuyer,
  isSeller,
  ownOrder,
  ownPurchase,
  receive,
  receiveInTime,
  tell,
  tradeOrders,
} from './records';

/**
 * Shop details come first and the user's own fill the gaps; a user without a shop gets the id 0.
 */
function partyOf(world: World, userId: number) {
  const shop = world.shops.find(({ user_id }) => user_id === userId);
  const { nickname, avatar } = userOf(world, userId);
  return { id: shop?.id ?? 0, name: shop?.nickname ?? nickname, avatar: shop?.new_avatar ?? avatar };
}

/**
 * Builds a new view at each call. The one detail row repeats the order's number and status, and
 * its unit_price is the price agreed when ordering, while peer_price inside merchant_goods_stock
 * is the listing's present one. The actual amount stays 0 until paid_at is set, and a photo order
 * without a verdict shows the result 0.
 */
function shown(world: World, order: Order): TradeOrder {
  const { id, order_no, status, goods } = order;
  const { stock_code, goods_title, front_pic, degree, peer_price, brand_id, category_id } = goods;
  const sellerId = sellerIdOf(world, order);
  const byPhotos = photoOrderOf(world, order);
  return {
    id,
    order_no,
    status,
    pay_type: order.pay_type,
    close_auto_time: order.closes_at,
    final_amount_sum: amountOf(order),
    actual_amount_sum: order.paid_at ? amountOf(order) : 0,
    take_home_price: takeHomeOf(order),
    goods_num: order.num,
    is_physical: order.is_physical,
    appeal_status: order.appeal_reason ? 1 : 0,
    appeal_reason: order.appeal_reason,
    rush_bail: order.rush_bail,
    buy_user_shop: partyOf(world, order.buyer_id),
    sell_user_shop: partyOf(world, sellerId),
    buy_user: { id: order.buyer_id },
    sell_user: { id: sellerId },
    merchant_goods_order_detail: [
      {
        order_no,
        status,
        stock_code,
        unit_price: order.unit_price,
        goods_num: order.num,
        peer_price: order.unit_price,
        platform_service_fee_rate: serviceRate,
        ident_service_type: order.image,
        ident_type_detection: order.physical,
        ident_price: order.image_fee,
        ident_appraisal_detection: order.physical_fee,
        change_price_total: order.change_price_total ?? 0,
        order_time: order.created_at,
        pay_time: order.paid_at,
        serial_string: order.serial_string,
        merchant_goods_stock: { stock_code, goods_title, front_pic, degree, peer_price, brand_id, category_id },
        merchant_goods_order_detection: order.detection ?? null,
        order_jd_has_merchant_goods_stock: byPhotos
          ? { order_num: byPhotos.order_num, order_jd: { ident_photo: { result: byPhotos.verdict?.result ?? 0 } } }
          : null,
      },
    ],
    merchant_goods_order_address: order.address,
    merchant_goods_order_transfer: order.transfer ?? null,
    merchant_goods_order_refund: order.refunds,
  };
}

/**
 * Puts the newest first. The filter has already made a new array, so reverse leaves the stored
 * order of tradeOrders alone.
 */
const ordersOf = (call: Call, isBought: boolean) =>
  tradeOrders(call.world)
    .filter((order) => (isBought ? isBuyer : isSeller)(call, order))
    .reverse();

answer(orderListInside, ({ type, status, broadcast_id, ...paging }, call) => {
  // Accepts one status or a list, as numbers or text: '2' becomes [2]. Without a status there is
  // no filter, which differs from an empty list, which matches nothing.
  const wanted = status === undefined ? undefined : [status].flat().map(Number);
  const rows = ordersOf(call, type === 1).filter(
    (order) => (wanted?.includes(order.status) ?? true) && (!broadcast_id || order.broadcast_id === broadcast_id),
  );
  // Pages first, so that shown runs only for the rows sent back.
  const { data, ...place } = page(rows, paging);
  return { ...place, data: data.map((order) => shown(call.world, order)) };
});

answer(orderCountInside, ({ type }, call) => {
  // Splits purchases and sales as orderListInside does, so a count agrees with the list of that
  // status when no live room is chosen.
  const at = (wanted: number) => ordersOf(call, type === 1).filter(({ status }) => status === wanted).length;
  return {
    stay_pay: at(tradeStatus.unpaid),
    seller_deliver: at(tradeStatus.toShip),
    appeal: at(tradeStatus.atCentre),
    buyer_deliver: at(tradeStatus.shipped),
    trade_success: at(tradeStatus.received),
  };
});

// Open to buyer and seller alike, as ownOrder accepts either party by default.
answer(orderDetailInside, ({ order_no }, call) => shown(call.world, ownOrder(call, { order_no })));

answer(specialPageRead, ({ order_num }, { world, session }) => {
  for (const notice of noticesOf(world, session.userId)) {
    // The quotes make the whole number match: MY80001 is not found inside "MY800012".
    if (notice.redirect_params?.includes(`"${order_num}"`)) notice.is_read = 1;
  }
});

answer(receiveGoodsInside, ({ order_no }, call) => {
  const order = ownPurchase(call, { order_no });
  refuseUnless(order.status === tradeStatus.shipped, '该订单不是待收货状态');
  receive(call.world, order);
});

answer(delayReceiveGoodsInside, ({ order_no }, call) => {
  const order = ownPurchase(call, { order_no });
  refuseUnless(order.status === tradeStatus.shipped, '该订单不是待收货状态');
  refuseUnless(!order.is_delayed, '每笔订单只能延迟收货一次');
  // The flag is enough: the seven-day timer of receiveInTime passes over the order, and the
  // ten-day one completes it.
  order.is_delayed = true;
});

answer(closeOrderInside, ({ id }, call) => {
  const { world } = call;
  const order = ownOrder(call, { id });
  // Keeps the status from before the closing, which the bail step at the end still has to know.
  const { status, order_no } = order;
  // Whoever isn't the buyer is the seller here, since ownOrder lets in only these two.
  if (!isBuyer(call, order)) {
    // The simple book of sales leads its staff here, and a live room its hosts.
    const isLedHere = hasRole(call, 'sell') || (order.broadcast_id && hasRight(call, 'live'));
    if (!isLedHere) needRight(call, 'order_sale_create');
    // Compares the codes by size, so it depends on the later stages having higher numbers than
    // toShip.
    refuseUnless(status <= tradeStatus.toShip, '当前状态不能取消订单');
    return closeOrder(world, order, '卖家取消订单');
  }
  needRight(call, 'trade_buy_goods');
  const result =
    order.detection?.physical_detection_order?.physical_detection_results?.result ?? inspectionResults.none;
  // A buyer can leave before paying, or when the testing centre has given a result above passed. A
  // missing result counts as none.
  refuseUnless(
    status === tradeStatus.unpaid || (status === tradeStatus.atCentre && result > inspectionResults.passed),
    '当前状态不能取消订单',
  );
  closeOrder(world, order, status === tradeStatus.atCentre ? '鉴定未通过，买家取消订单' : '买家取消订单');
  const from = buyerBail(order.buyer_id);
  // Only leaving an unpaid order costs bail. The sum is capped again, as the bail may have shrunk
  // since ordering: 10000 agreed with 4000 left takes 4000.
  const amount = status === tradeStatus.unpaid ? Math.min(order.rush_bail ?? 0, amountIn(world, from)) : 0;
  if (amount > 0) moveMoney(world, { from, amount, title: '取消抢购订单', order_no });
});

answer(submitAppeal, ({ order_no, appeal_reason }, call) => {
  const order = ownPurchase(call, { order_no });
  refuseUnless(
    isOneOf(order.status, [tradeStatus.shipped, tradeStatus.received, tradeStatus.atCentre]),
    '当前状态不能申诉',
  );
  refuseUnless(!order.appeal_reason, '该订单已提交申诉');
  // Blank text is refused, but the limit of 100 counts the spaces around the text as well.
  refuseUnless(appeal_reason?.trim() && appeal_reason.length <= 100, '请填写100字以内的申诉原因');
  // While a reason is set, receiveInTime doesn't complete the order.
  order.appeal_reason = appeal_reason;
  tell(call.world, order, 'seller', '买家提交了申诉');
  later(4 * aMoment, () => {
    // Goods that still lie at the testing centre go back to the seller; others stay sold.
    if (order.status === tradeStatus.atCentre) return closeOrder(call.world, order, '申诉成立');
    // Must be cleared before the timers can work again; it also lets the buyer appeal anew.
    order.appeal_reason = undefined;
    for (const whom of ['buyer', 'seller'] as const) tell(call.world, order, whom, '客服已处理申诉，订单继续');
    // Timers that ran out during the appeal did nothing, so a new pair is needed for a shipped
    // order to be received by itself. For a received order they have no effect.
    receiveInTime(call.world, order);
  });
});

answer(updateCommercialAddress, ({ order_no, address_id }, call) => {
  const order = ownPurchase(call, { order_no });
  // Relies on the same order of codes: once past toShip, the address is fixed.
  refuseUnless(order.status <= tradeStatus.toShip, '当前状态不能修改地址');
  changeDelivery(call.world, order, receiverOf(ownAddress(call.world, call.session.userId, address_id)));
  tell(call.world, order, 'seller', '买家修改了收货地址');
});
