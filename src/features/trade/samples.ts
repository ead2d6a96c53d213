import { listingOf, marketGoods } from '@platform/market/records';
import { sampleOrder } from '@platform/trade/records';
import type { SampleName } from '@platform/trade/samples';
import type { Samples, Stage } from '@test/samples';

const order =
  (name: SampleName, more = {}) =>
  ({ world }: Stage) => ({ order_no: sampleOrder(world, name).order_no, ...more });

const goods =
  (service: number) =>
  ({ world }: Stage) => ({
    stock_code:
      marketGoods(world).find((one) => one.shop_id !== 101 && listingOf(world, one).service === service)?.stock_code ??
      '',
  });

export const samples: Samples = {
  OrderCreateInsidePage: {
    plain: { params: goods(0) },
    gift: { params: goods(1), as: 'student' },
    code: { params: goods(0), tap: ['余额支付', '提交订单'] },
  },
  PayStatusInsidePage: { paid: { params: { status: 0 } }, failed: { params: { status: 1 } } },
  OrderListInsidePage: { bought: { params: { type: 1 } }, sold: { params: { type: 0 } } },
  OrderDetailInsidePage: {
    shipped: { params: order('shipped') },
    trace: { params: order('shipped'), tap: ['查看物流'] },
    appeal: { params: order('shipped'), tap: ['申诉'] },
    unpaid: { params: order('unpaid') },
    paying: { params: order('unpaid', { isPay: true }) },
    inReview: { params: order('inReview') },
    undecided: { params: order('undecided') },
    settled: { params: order('settled') },
    toInspect: { params: order('toInspect'), as: 'peer' },
    prices: { params: order('soldToShip'), tap: ['价格说明'] },
  },
  SendOutPage: {
    plain: { params: order('soldToShip') },
    inspected: { params: order('inspected'), as: 'peer', tap: ['无单发货'] },
  },
  UpdateExpressPage: { shipped: { params: order('soldShipped') } },
  SelectProofPage: {
    parcel: { params: ({ world }) => ({ proof: sampleOrder(world, 'shipped').address.delivery_img }) },
  },
  AfterSalePage: { refunded: { params: order('settled') } },
  DegreeListView: { picker: { params: { current: { value: 950 } } }, guide: { params: { notselect: true } } },
};
