/*
 * Keeps the lock records of a world and finds one by its order number for the shop that asks. The
 * starting records are derived from stock rows with locked pieces, so that records and locked
 * stock agree.
 */
import { lockStatus } from '@/core/codes/sales';
import type { GoodsLock } from '@/features/locks/types';
import type { Call } from '../answer';
import { daysAgo } from '../clock';
import { historyOf } from '../history';
import { found, records } from '../records';
import { seesOrder } from '../warehouses/records';

/**
 * Left out of the stored record, since these are filled in when a lock is answered.
 */
type Named = 'goods' | 'warehouse' | 'c_name' | 'customer' | 'reserve_user' | 'sub_shop_name' | 'order_reality_price';

export interface Lock extends Omit<GoodsLock, Named> {
  id: number;
  shop_id: number;
  staff_id: number;
}

/** Every piece that the sample world starts with as locked has its lock, unless another order has locked it. */
export const locks = records(
  (world): Lock[] =>
    world.goods
      .flatMap((goods) => goods.goods_warehouse_stocks.map((row) => ({ goods, row })))
      .filter(
        ({ goods, row }) =>
          row.locked_stock_num > 0 && !historyOf(world, goods).some(({ moved }) => moved?.to === 'locked'),
      )
      .map(({ goods, row }, index) => {
        // Customers are dealt out in turn. With none, index % 0 is NaN, the lookup gives undefined
        // and the id falls back to 1.
        const customers = world.customers.filter(({ shop_id }) => shop_id === goods.shop_id);
        const reality_price = goods.retail_price * row.locked_stock_num;
        const before_money = reality_price / 10;
        // Ages run from 0.2 to 6.2 days against a term of 5. Index 4 expires in 0.8 days, index 5
        // expired 0.2 days ago, so two in seven are late.
        const days = 0.2 + (index % 7);
        return {
          id: index + 1,
          shop_id: goods.shop_id,
          order_no: `SD${100_001 + index}`,
          order_status: lockStatus.inForce,
          goods_id: goods.id,
          goods_num: row.locked_stock_num,
          w_id: row.warehouse_id,
          c_id: customers[index % customers.length]?.id ?? 1,
          staff_id: goods.staff?.id ?? 0,
          reserve_date: 5,
          created_at: daysAgo(days),
          expire_time: daysAgo(days - 5),
          reality_price,
          before_money,
          after_money: reality_price - before_money,
          remark: index % 2 ? '' : '客户周末到店付尾款',
        };
      }),
  { early: true },
);

/**
 * A lock of another shop, or one that seesOrder hides, gets the same refusal as an unknown number.
 */
export const ownLock = (call: Call, order_no: string) =>
  found(
    locks(call.world).find(
      (lock) => lock.shop_id === call.session.shopId && lock.order_no === order_no && seesOrder(call, lock),
    ),
    '锁单不存在',
  );
