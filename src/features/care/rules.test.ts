import dayjs from 'dayjs';
import { daysAt, earliestPickup, pickupOn, timeList } from '@/features/inspection/shared/pickup';
import { bucketOf, membersPrice, previewOf, requestOf } from './create/rules';
import { type HandOverForm, handOverOf } from './handOver/rules';
import { parcelsOf } from './orders/parcels';
import type { NurseOrder } from './types';

const address = { name: '沈', phone: '13800000001', province: '浙', city: '杭', area: '上', address: '1号' };
const form: HandOverForm = { delivery_type: 1, user: address, back: address, express_no: '', ...earliestPickup(10) };

test('members pay nine tenths rounded up, and the own brand is ordered as a bag', () => {
  expect(membersPrice(1999, true)).toEqual({ pay: 1800, discount: 199 });
  const groups = [1, 157].map((category_id) => ({ is_vqo: 1, category_id, brand_id: 259 }));
  expect([1, 157, 259].map((key) => bucketOf(groups, key).length)).toEqual([0, 1, 2]);
  const list = [{ name: '护理', nurse_id: 5, nurse_level: [{ nurse_sub_id: 50, b_end_price: 900, selected: true }] }];
  expect(requestOf(previewOf([{ id: 1, imageUrl: 'a', category_id: 259, list }], false)).data).toEqual([
    {
      id: 1,
      front_pic: 'a',
      category_id: 1,
      level: [{ nurse_id: 5, nurse_sub_id: 50, nurse_content: '', nurse_amount: 0 }],
    },
  ]);
});

test.each([
  [7, [1, 2, 3], 11, { pickup_type: 2, appointment_time: dayjs().format('YYYY-MM-DD [09:00:00]') }],
  [10, [1, 2, 3], 9, { pickup_type: 1 }],
  [18, [1, 2, 3], 1, { pickup_type: 1 }],
  [19, [2, 3], 11, { pickup_type: 2, appointment_time: dayjs().add(1, 'day').format('YYYY-MM-DD [09:00:00]') }],
])('at %i o’clock the pickup offers its days and slots', (hour, days, slots, sent) => {
  const first = earliestPickup(hour);
  expect([daysAt(hour), timeList(first.timeType, hour).length]).toEqual([days, slots]);
  expect(handOverOf({ ...form, ...first })).toMatchObject(sent);
});

test.each<[Partial<HandOverForm>, string]>([
  [pickupOn(2, 10), '请将取件信息填写完整'],
  [{ delivery_type: 2 }, '请选择快递公司'],
  [{ delivery_type: 2, courier: 0 }, '请扫描或点击输入快递单号'],
  [{ delivery_type: 2, courier: 0, express_no: '1234567890' }, '请填写正确的快递单号'],
  [{ delivery_type: 2, courier: 0, express_no: '12345678901', back: undefined }, '请选择回寄地址'],
])('a hand-over with %j is refused', (fields, told) => expect(handOverOf({ ...form, ...fields })).toBe(told));

test('lines that went back together are one parcel; before that the own parcel is followed', () => {
  const order: NurseOrder = { id: 1, order_no: '', status: 4, order_type: 1, express_no: 'JD1', express_type: 1 };
  const line = (id: number, front_pic: string, return_status = 1) => ({
    id,
    category_id: 1,
    front_pic,
    express_no: 'sf9',
    return_status,
  });
  expect(parcelsOf({ ...order, order_goods: [line(1, 'a,b'), line(2, 'b,c'), line(3, 'd', 0)] })).toMatchObject([
    { send_type: 2, express_type: 'shunfeng', front_pic: 'a,b,c' },
  ]);
  expect(parcelsOf(order)).toMatchObject([{ send_type: 1, express_type: 'jd' }]);
  expect(parcelsOf({ ...order, status: 9 })).toEqual([]);
});
