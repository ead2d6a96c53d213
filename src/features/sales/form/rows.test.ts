import type { ErpGoodsRecord } from '@/erp/common/api';
import { computePriceTotal, left, repriced, rowsOf, type SaleFormGoodsRow, stepped, typed, unitPrice } from './rows';

const stock = (id: number, available_stock_num: number) => ({
  id,
  warehouse_id: id,
  warehouse_name: '',
  warehouse_code: '',
  available_stock_num,
  locked_stock_num: 1,
});
const goods = { id: 1, peer_price: 435, retail_price: 128010, cost_price: '-' } as ErpGoodsRecord;
const rowAt = (price: string, fields: Partial<SaleFormGoodsRow> = {}, of = goods) =>
  ({ ...rowsOf(of, [stock(1, 3)], price)[0], ...fields }) as SaleFormGoodsRow;

test('only warehouses with sellable pieces give a row, and a hidden cost is no cost of 0', () => {
  expect(rowsOf(goods, [stock(1, 2), stock(2, 0), stock(3, 1)])).toMatchObject([
    { w_id: 1, goods_num: 1, cost_price: '' },
    { w_id: 3 },
  ]);
  expect(unitPrice({ peer_price: '-' }, 1)).toBe('');
});

test.each([
  ['plus loses no fen', rowAt('1280.10'), 1, { goods_num: 2, order_reality_price: '2560.2', error: '' }],
  [
    'minus stops at one',
    rowAt('4.35'),
    -1,
    { goods_num: 1, order_reality_price: '4.35', error: '商品数量数量不能为0' },
  ],
  ['plus stops at the stock', rowAt('1', { goods_num: 3 }), 1, { goods_num: 3, error: '仓库可售库存不足，可售库存3' }],
  [
    'a temporary warehouse limits too',
    rowAt('', {}, { ...goods, temp_warehouse_stock_num: 1 }),
    1,
    { goods_num: 1, order_reality_price: '', error: '仓库可售库存不足，可售库存1' },
  ],
] as const)('%s', (_, row, step, change) => {
  expect(stepped(row, step)).toMatchObject(change);
});

test.each([
  [1, '9', '8.7'],
  [2, '9', '2560.2'],
  [3, '9', '9'],
  [3, '', ''],
])('a customer of type %i turns two pieces at "%s" into "%s"', (type, price, deal) => {
  expect(repriced(rowAt(price, { goods_num: 2 }), type).order_reality_price).toBe(deal);
});

test.each([0, '-'])('a typed price stays when the price for the customer is %j', (retail_price) => {
  const row = rowAt('', typed('order_reality_price', '9000'), { ...goods, retail_price } as ErpGoodsRecord);
  expect(repriced(row, 2).order_reality_price).toBe('9000');
});

test('amounts keep two decimals and their leading zero, and add up to the fen', () => {
  expect(['12.345', 'abc', '0.50'].map((text) => typed('after_money', text).after_money)).toEqual([
    '12.34',
    '',
    '0.50',
  ]);
  expect(computePriceTotal([rowAt('1280.10'), rowAt('4.35'), rowAt('')])).toBe(128445);
});

test.each(['order_reality_price', 'cost_price'] as const)(
  'an empty %s is 0 only where it was typed and deleted',
  (field) => {
    const unset = rowAt('', { cost_price: '' });
    expect({ ...unset, ...left(unset, field) }).toEqual(unset);
    expect(left({ ...unset, ...typed(field, '') }, field)).toMatchObject({ [field]: '0' });
  },
);
