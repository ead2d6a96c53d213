/*
 * Connects trade orders with the live room they came from: a paid order is announced there, and a
 * seller can reprice an order that hasn't been paid yet. Both handlers are registered when the
 * module loads.
 */
import { liveStatus } from '@/core/codes/live';
import { tradeStatus } from '@/core/codes/trade';
import { updateLiveOrderPrice } from '@/features/live/api';
import { noticeTypes } from '@/features/live/codes';
import { answer, refuseUnless } from '../answer';
import { ownerIdOf, userOf } from '../standing';
import { feeOf } from '../trade/book';
import { isSeller, orderPaid, ownOrder, tell } from '../trade/records';
import { findRoom, pushNotice } from './records';

orderPaid.on(({ broadcast_id, buyer_id, goods }, world) => {
  const room = findRoom(world, broadcast_id);
  if (room?.broad_status === liveStatus.onAir)
    pushNotice(world, room, noticeTypes.purchase, {
      nick_name: userOf(world, buyer_id).nickname,
      goods_name: goods.goods_title,
    });
});

answer(
  updateLiveOrderPrice,
  ({ order_no, peer_price, ident_type, ident_type_detection }, call) => {
    const order = ownOrder(call, { order_no }, isSeller);
    refuseUnless(
      order.broadcast_id && order.status === tradeStatus.unpaid && !order.transfer,
      '仅待付款的直播订单可修改价格',
    );
    refuseUnless(Number.isInteger(peer_price) && peer_price > 0, '价格不正确');
    // Adds to the running total before `unit_price` is overwritten, since the difference needs the
    // old price. With 2 pieces at 500, a change to 450 gives -100, and a later one to 470 gives
    // -100 + 40 = -60, the same as (470 - 500) * 2.
    order.change_price_total = (order.change_price_total ?? 0) + (peer_price - order.unit_price) * order.num;
    order.unit_price = peer_price;
    // The seller changes the authentication only while the buyer has bought none.
    if (order.image !== 2 && order.physical !== 2) {
      // Image authentication wins if both are asked for, so at most one flag is 1. A flag of 0
      // makes its fee 0 without a lookup.
      const image = Number(ident_type === 1);
      const physical = Number(!image && ident_type_detection === 1);
      const fee = (kind: 'image' | 'physical') => feeOf(call.world, kind, ownerIdOf(call));
      Object.assign(order, {
        image,
        physical,
        image_fee: image && fee('image'),
        physical_fee: physical && fee('physical'),
      });
    }
    tell(call.world, order, 'buyer', '卖家已修改订单价格');
  },
  { right: 'live' },
);
