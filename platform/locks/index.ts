import { preGoodsDetail } from '@/features/locks/api';
import { answer } from '../answer';
import { shownTo } from '../erp/goods';
import { ownGoods } from '../stock';
import { ownLock } from './records';

answer(preGoodsDetail, ({ order_no }, call) => {
  const { world } = call;
  const lock = ownLock(call, order_no);
  const customer = world.customers.find(({ id }) => id === lock.c_id);
  const staff = world.staff.find(({ id }) => id === lock.staff_id);
  return {
    ...lock,
    order_reality_price: lock.reality_price,
    goods: shownTo(call, ownGoods(call, { id: lock.goods_id })),
    warehouse: world.warehouses.find(({ id }) => id === lock.w_id),
    c_name: customer?.name ?? '',
    customer: customer && { type: customer.type },
    reserve_user: staff && { id: staff.id, staff_name: staff.staff_name },
    sub_shop_name: world.subShops.find(({ id }) => id === lock.sub_shop_id)?.shop_name,
  };
});
