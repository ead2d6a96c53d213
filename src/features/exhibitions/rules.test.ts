/*
 * Checks the rules of goods and orders as plain functions, without rendering or a server. The
 * cases share one exhibition and a helper for the time, so each row only has to name a day.
 */
import { chooseOption, chooseSku, firstSelection, lackOf } from './goods/rules';
import { boothText, canEditAttendees, codeStatusAt, maskPhone, stateOf, timeRemaining } from './orders/rules';

/**
 * Runs from the morning of May 1 to the evening of May 3.
 */
const merchantExhibition = { actual_start_time: '2030-05-01 09:00:00', end_time: '2030-05-03 18:00:00' };
/**
 * Noon of a day in May 2030, as months count from 0. Day 0 is therefore April 30, before the
 * start; day 2 lies within the exhibition and day 4 after it.
 */
const on = (day: number) => new Date(2030, 4, day, 12).getTime();

test.each([
  [0, 0, 0],
  [0, 2, 10],
  [0, 4, 30],
  [20, 2, 20],
  [20, 4, 30],
])('a code in state %i is, on day %i, in state %i', (status, day, shown) =>
  expect(codeStatusAt(status, merchantExhibition, on(day))).toBe(shown),
);

// Kind 10 may change before the start only; kind 30 is an annual one and may not even then.
test.each([
  [10, 0, true],
  [10, 2, false],
  [30, 0, false],
])('kind %i on day %i may change attendees: %s', (exh_type, day, may) => {
  const order = { id: 1, order_num: '', status: 10, merchantExhibition };
  expect(canEditAttendees({ ...order, merchantExhibitionOrderDetail: { exh_type, attendee_count: 1 } }, on(day))).toBe(
    may,
  );
});

test('the texts of an order', () => {
  expect([1, 2, 0].map((type) => stateOf(30, type).label)).toEqual(['超时取消', '用户关闭', '订单退款']);
  expect([59, 6000].map(timeRemaining)).toEqual(['00:59', '100:00']);
  expect(['13800001234', '1380000'].map(maskPhone)).toEqual(['138****1234', '1380000']);
  expect(boothText('A12', ['05-01', '05-02'])).toBe('展位:A1205-01,05-02');
});

test('a sold-out first variant is not chosen, counts are remembered, and one booth is chosen at a time', () => {
  // The variants get the ids 0, 1 and 2, and only the first has no stock.
  let { skus, subskus } = firstSelection({
    id: 1,
    title: '',
    exh_type: 10,
    is_shelf: 1,
    merchant_exhibition_goods_sku: [0, 5, 5].map((sku_count, id) => ({ id, sku_count, price: 1, spec_value: '' })),
    merchant_exhibition_location: [1, 2].map((id) => ({ id, name: '', pre_status: 0 })),
    merchant_exhibition_time: [1, 2].map((id) => ({ id, date: '' })),
  });
  expect(lackOf({ skus, subskus })).toBe('请至少选择一个规格！');
  // Leaves variant 1 for variant 2 and comes back without a count, so the 3 must have been kept.
  skus = chooseSku(chooseSku(chooseSku(skus, 1, 3), 2), 1);
  expect(skus.filter(({ selected }) => selected)).toMatchObject([{ id: 1, selectedcount: 3 }]);
  expect(lackOf({ skus, subskus })).toBe('请至少选择一个展位');
  // Taps all four options in turn. The second booth pushes out the first, while both dates stay.
  subskus = subskus.reduce(chooseOption, subskus);
  expect(subskus.map(({ selected }) => selected)).toEqual([false, true, true, true]);
});
