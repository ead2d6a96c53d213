/*
 * Checks the form's conversions as a round trip: form data to request, stored item to form data
 * and back, and the copy that can branch off from an edit. The tables at the top and further down
 * feed one case per row into a shared body, so a new rule usually needs just a new row. The last
 * test covers how a recognised style deals with a brand that is already chosen.
 */
import type { PlatformItem } from '@/core/api';
import type { InboundDetail, InboundMode, StorageData } from '../types';
import { inputValidation, prefillOf } from './rules';
import { copyOf, dataFromDetail, getSubmitValue } from './sections';

const entry = (id: number) => ({ id, name: `#${id}` });
const warehouse = { ...entry(2), code: 'CK2' };

// `sent` is matched as a part of the request, so further keys don't fail a row. What must be
// absent has to be named in `left`.
test.each<[string, InboundMode, StorageData, sent: object, left: string[]]>([
  [
    'prices are whole fen, an empty one is 0',
    'in',
    { cost_price: '19.99', peer_price: '12.5', retail_price: '' },
    { cost_price: '1999', peer_price: '1250', retail_price: '0' },
    [],
  ],
  [
    'type and source 0 are values',
    'in',
    { goods_type: 0, source: 0, is_recover: 2 },
    { goods_type: 0, source: 0, is_recover: 2 },
    [],
  ],
  [
    'a consignment raises no payment',
    'in',
    { goods_type: 2, is_recover: 1, pledge_time: '2027-01-01' },
    {},
    ['is_recover', 'pledge_time'],
  ],
  [
    'an edit moves no stock',
    'edit',
    { warehouse, in_stock_type: entry(1), stock_num: '3' },
    { in_stock_type: 1 },
    ['warehouse_id', 'stock_num', 'is_recover'],
  ],
  [
    'a customer without an account',
    'in',
    { customer: { id: 7, customer_name: '苏', account: null } },
    { customer_id: 7, customer_name: '苏' },
    ['account_type', 'account_number'],
  ],
  [
    'an own brand',
    'in',
    { erp_brand: entry(3), parts: [entry(3), entry(7)] },
    { erp_brand_id: 3, accessories: '3,7' },
    ['brand_id'],
  ],
  [
    'a watch has only its own attributes',
    'in',
    { category_id: 157, watch_movement: '自动机械', series: entry(5), color_classification: entry(1) },
    { watch_movement: '自动机械', series_id: 5 },
    ['color_classification_id'],
  ],
])('the request: %s', (_, type, data, sent, left) => {
  const request = getSubmitValue(data, type);
  expect(request).toMatchObject(sent);
  // The filter leaves the names of unwanted keys, so a failure shows which ones were sent. A key
  // holding undefined would count too.
  expect(left.filter((key) => key in request)).toEqual([]);
});

describe('a stored goods item', () => {
  // Frozen, so that a conversion writing to the record's own properties would throw. The values
  // are edge cases on purpose: a hidden price '-', zeros for degree and stock, and an empty part
  // in 'b,,c'.
  const detail: InboundDetail = Object.freeze({
    category_id: 1,
    goods_type: 1,
    is_recover: 1,
    stock_code: 'VQ1',
    front_pic: 'a',
    replenish_pic: 'b,,c',
    cost_price: '-',
    retail_price: 120.5,
    degree: 0,
    available_stock_num: 0,
    erp_goods_attribute: { series: entry(9), watch_movement: '石英' },
  });

  // The '-' has to survive in the form data, as it is what makes the request leave out cost_price.
  // The visible 120.5 goes out as '12050' fen. watch_movement is dropped because category 1 has no
  // such field.
  test('an edit leaves a hidden price alone', () => {
    const data = dataFromDetail(detail, 'edit');
    expect(data).toMatchObject({ degree: null, stock_num: '1', series: { id: 9 } });
    expect(data).not.toHaveProperty('watch_movement');
    const request = getSubmitValue(data, 'edit');
    expect(request).toMatchObject({ front_pic: 'a', replenish_pic: 'b,c', retail_price: '12050', stock_code: 'VQ1' });
    expect(request).not.toHaveProperty('cost_price');
  });

  // Both ways to a copy must agree: reading the item as a copy, and laying copyOf over the data of
  // an edit. In the second, the hidden cost arrives as '-' and copyOf has to turn it into '0'.
  test('a copy, also one made of an edit, is paid, has no type and gets a code of its own', () => {
    const edit = dataFromDetail(detail, 'edit');
    for (const data of [dataFromDetail(detail, 'copy'), { ...edit, ...copyOf(edit) }]) {
      const request = getSubmitValue(data, 'copy');
      expect(request).toMatchObject({ is_recover: 2, cost_price: '0' });
      expect(['goods_type', 'stock_code', 'warehouse_id'].filter((key) => key in request)).toEqual([]);
    }
  });
});

// toBe keeps '' and false apart: an empty text is accepted at a minimum of 0 and refused at 1.
// '0.50' shows that the typed text is returned, not a reformatted number.
test.each([
  ['0.50', 0, '0.50'],
  ['.5', 0, '0.5'],
  ['1a2.345', 0, '12.34'],
  ['99999991', 0, false],
  ['', 0, ''],
  ['', 1, false],
  ['0.9', 1, false],
])('a price typed as "%s", at least %i', (text, min, kept) => {
  expect(inputValidation(text, min, 9_999_999)).toBe(kept);
});

test("a style replaces the shop's own brand only when it has a brand itself", () => {
  // The item has a series but no brand; the second expectation adds just the brand, so any
  // difference comes from that.
  const item: PlatformItem = { id: 1, title: '包', p_series: { ...entry(4), other_name: 'Arche' } };
  const own = { erp_brand: entry(3) };
  expect(Object.keys(prefillOf(item, own))).toEqual(expect.not.arrayContaining(['p_series', 'series', 'erp_brand']));
  expect(prefillOf({ ...item, brand: entry(8) }, own)).toMatchObject({
    erp_brand: null,
    p_series: { id: 4, name: '#4 Arche' },
  });
});
