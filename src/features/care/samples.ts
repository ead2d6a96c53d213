import { sampleOrder } from '@platform/care/records';
import { pictureUrl } from '@platform/pictures';
import type { Samples, Stage } from '@test/samples';
import { getNurseOrderLogistics } from './api';

const inState = (status: number) => ({ params: ({ world }: Stage) => ({ id: sampleOrder(world, status).id }) });
const project = (name: string, nurse_id: number, b_end_price: number) => ({
  name,
  nurse_id,
  nurse_name: name,
  nurse_level: [{ nurse_sub_id: nurse_id * 10, b_end_price, selected: true }],
});

export const details = [
  {
    id: 1,
    category_id: 1,
    imageUrl: pictureUrl('goods/hobo-corvelle-tan-grain-gold-2/front.jpg'),
    list: [project('整包深度清洁', 101, 19900), project('五金抛光翻新', 121, 29900)],
  },
];

export const samples: Samples = {
  ConservationCreateOrder: {
    fromTile: { params: { category_id: 157, defaultSelectedIds: [211] } },
  },
  SubmitOrder: { member: { params: { details } } },
  Order: { all: {}, paying: { tap: ['去支付'] } },
  ConservationOrderDetail: {
    returned: inState(8),
    unpaid: inState(2),
    onItsWay: inState(4),
    balanceDue: inState(6),
  },
  AppointmentMaintenance: {
    booking: {},
    time: { tap: ['上门时间'] },
    ownCourier: {
      params: ({ world }) => ({ id: sampleOrder(world, 3).id, order_no: sampleOrder(world, 3).order_no }),
      tap: ['自行发货'],
    },
  },
  PackageDetail: {
    sent: {
      async params({ world, ask }) {
        const { express_no = '', delivery_at, nurse_goods_photo, return_phone: phone } = sampleOrder(world, 6);
        const trace = await ask(getNurseOrderLogistics, {
          tracking_code: express_no,
          shipping_code: 'shunfeng',
          phone,
        });
        const express_type = 'shunfeng';
        return { obj: { send_type: 1, express_no, express_type, delivery_at, nurse_goods_photo, list: trace.data } };
      },
    },
  },
};
