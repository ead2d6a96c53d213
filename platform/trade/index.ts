import { orderDetailInside } from '@/features/trade/api';
import { answer } from '../answer';
import { found } from '../records';
import { salesOf } from '../sales/records';

answer(orderDetailInside, ({ order_no }, { world, session }) => {
  found(
    salesOf(world, session.shopId).find(({ trade_order_no }) => trade_order_no === order_no),
    '订单不存在',
  );
  return { order_no, merchant_goods_order_detail: [{ ident_type_detection: 0 }] };
});
