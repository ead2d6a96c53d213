/*
 * Describes the sample states of the sales screens, by route and then by a name for the state. An
 * entry can set the route params, the role that is signed in and the texts to tap. Params are
 * either fixed or a function of the stage, which looks order numbers up in its world, so that no
 * number has to be written down here.
 */
import { locks } from '@platform/locks/records';
import { sampleSale } from '@platform/sales/records';
import type { SampleName } from '@platform/sales/samples';
import type { Samples, Stage } from '@test/samples';

/**
 * Takes the sample's name now and the stage later: `order('shipped')` is itself the function that
 * `params` expects.
 */
const order =
  (name: SampleName) =>
  ({ world }: Stage) => ({ order_no: sampleSale(world, name).order_no });

/**
 * Uses the first after-sale of the sale, and an empty number when it has none.
 */
const afterSale =
  (name: SampleName) =>
  ({ world }: Stage) => ({ order_no: sampleSale(world, name).afterSales[0]?.order_no ?? '' });

/**
 * Finds the lock by its goods item, 300. `is_pre` makes the page take the number as a lock to sell
 * instead of an order to edit.
 */
const lock = ({ world }: Stage) => ({
  order_no: locks(world).find(({ goods_id }) => goods_id === 300)?.order_no,
  is_pre: true,
});

export const samples: Samples = {
  OpenOrderPage: {
    goods: { params: { id: 200 } },
    edit: { params: order('shipped'), hollow: true },
    lock: { params: lock, hollow: true },
    franchisee: { as: 'franchisee', hollow: true },
    channels: { tap: ['销售途径 请选择'] },
  },
  NoWearhouseOpenOrder: {
    fromMarket: {
      // Fills the form from the world's first goods item, while the degree is fixed.
      params: ({ world: { goods } }) => ({
        extra: {
          category_id: goods[0]?.category_id,
          title: goods[0]?.goods_title,
          images: goods[0]?.replenish_pic,
          degree: 990,
          degreename: '99新/S级',
        },
      }),
    },
    incomplete: { tap: ['确定开单'] },
  },
  InputAddressPage: {
    filled: { params: ({ world }) => ({ address: sampleSale(world, 'toShip') }) },
  },
  SaleOrderListPage: {
    all: {},
    overdue: { params: { defaultTabIndex: 1, is_send_timeout: { id: 1, name: '已超时' } } },
    staff: { as: 'staff', params: { defaultTabIndex: 2, staffInfo: { id: 11, name: '我' } } },
    filter: { tap: ['筛选'] },
  },
  SaleOrderDetailPage: {
    toShip: { params: order('toShip') },
    shipped: { params: order('shipped') },
    trace: { params: order('shipped'), tap: ['查看物流'] },
    afterSales: { as: 'staff', params: order('manyAfterSales') },
    fromLock: { params: order('fromLock') },
    notFromStock: { params: order('notFromStock') },
    closed: { params: order('closed') },
  },
  SendOrderListPage: { waiting: {}, heldUp: { tap: ['售后中'] } },
  SendOrderPage: { order: { params: order('toShip') } },
  StartAfterSalePage: { shipped: { params: order('shipped') } },
  AfterSalesOrderListPage: { all: {}, toRefund: { params: { defaultTabIndex: 2 } } },
  AfterSalesDetailPage: {
    awaitsReturn: { params: afterSale('awaitsReturn') },
    refunding: { params: afterSale('awaitsRefund'), tap: ['确认退款'] },
    awaitsFinance: { params: afterSale('awaitsFinance') },
    refunded: { params: afterSale('refunded') },
    closed: { params: afterSale('afterSaleClosed') },
  },
};
