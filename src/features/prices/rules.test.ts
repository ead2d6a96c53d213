/*
 * Checks the plain functions behind the price screens: written figures, filter selections, the
 * rows of a style's detail and the entries of the photo library. Nothing is rendered or requested,
 * so the functions get small hand-made records. Many cases run one function over a list of inputs
 * and compare the whole list of results, so the place of a wrong entry tells which input failed.
 */
import { arrange, lengthLine, openOffer, sizeLine, trendMonths } from './detail/rules';
import { sizeListConst } from './filters/options';
import { convertParams, getSearchData, onTapItem, summaryOf, toFront } from './filters/selection';
import { entriesOf, isListed } from './photo/library';
import { changeText, filterNum, labelKey } from './rules';
import type { CheckPriceNewSearchParams, PriceDealRecord } from './types';

/**
 * The smallest entry that the filters accept: an id and a name. `options(3)` counts its ids from
 * 1, which leaves id 0 for the cases that ask for it on purpose.
 */
const option = (id: number, name = `选项${id}`) => ({ id, name });
const options = (count: number) => Array.from({ length: count }, (_, place) => option(place + 1));

test('figures and keys are written as the screens show them', () => {
  // 0.012345 becomes 123.45, is rounded to 123 and divided by 100, which gives 1.23. The sign is
  // chosen before the rounding, so 0.00001 still prints "+0%". 0, null and "x" (NaN) are all falsy
  // and give an empty text.
  expect([0.012345, '-0.0321', 0.1, 0.00001, 0, null, 'x'].map(changeText)).toEqual([
    '+1.23%',
    '-3.21%',
    '+10%',
    '+0%',
    '',
    '',
    '',
  ]);
  // The limit itself is still printed in full; above it the count is cut, not rounded, so 123456
  // gives 12.
  expect([10_000, 10_001, 123_456].map((count) => filterNum(count))).toEqual(['10000', '1万+', '12万+']);
  // The theme is cut after 6 and 12 characters, so "MN" is lost. An empty second part or color is
  // dropped with its dash, but the first part stays even when empty, hence "-XY".
  expect([labelKey('ABCDEFGHIJKLMN', 'XY'), labelKey('ABCD', ''), labelKey('', 'XY')]).toEqual([
    'ABCDEF-GHIJKL-XY',
    'ABCD',
    '-XY',
  ]);
  // A fixed moment, 15 March 2024, keeps the result independent of the day of the run. Both ends
  // are expected one month before the date's own month: 90 days earlier is 16 December 2023, and
  // the range starts at 2023-11. The join also fixes the order of the two values, start first.
  const noon = new Date(2024, 2, 15, 12).getTime();
  expect([90, 180, 365].map((days) => Object.values(trendMonths(days, noon)).join())).toEqual([
    '2023-11,2024-02',
    '2023-08,2024-02',
    '2023-02,2024-02',
  ]);
  const style = { id: 1, title: '' };
  // The length is cut to whole centimetres, an empty one gives way to the width, and with neither
  // a dash remains.
  expect([{ length: 25.5 }, { length: '', width: 30 }, {}].map((size) => lengthLine({ ...style, ...size }))).toEqual([
    '底长25cm',
    '底长30cm',
    '-',
  ]);
  // `tag_default` 1 wins over the name that the size has.
  expect(sizeLine({ ...style, official_size_subtable: { tag_default: 1, name: '小号' } })).toBe('默认尺寸');
});

test('a route sets only filters that are records, and its style counts over its series', () => {
  // Material is a number and color is null, so neither is a record and both are skipped. The brand
  // is a record but has id 0, and it leaves no `brand_id`. Style 8 takes the place of series 6 in
  // `series_id`, `p_series` keeps a key of its own, and a list is joined with commas.
  const params = {
    category: option(1),
    brand: option(0),
    material: 7,
    color: null,
    p_series: option(5),
    series: option(6),
    style: option(8),
    metalColor: options(3),
  };
  expect(getSearchData(convertParams(params as CheckPriceNewSearchParams))).toEqual({
    category_id: 1,
    p_series_id: 5,
    series_id: 8,
    metal_color: '1,2,3',
  });
});

test('a tap clears what depends on the filter, and zeroes are sent', () => {
  const all = { category: [option(1, '箱包')], brand: [option(2)], series: [option(3)], style: [option(4)] };
  // Tapping the chosen category returns the very same object, so a category can be replaced but
  // not removed by a tap.
  expect(onTapItem(all, 'category', option(1))).toBe(all);
  expect(Object.keys(onTapItem(all, 'category', option(157)))).toEqual(['category']);
  // Another brand drops the series and the style, which belonged to the old one. Tapping the
  // chosen brand again removes it, and with `keepsSeries` only the brand itself goes.
  expect(getSearchData(onTapItem(all, 'brand', option(9)))).toEqual({ category_id: 1, brand_id: 9 });
  expect(Object.keys(onTapItem(all, 'brand', option(2)))).toEqual(['category']);
  expect(Object.keys(onTapItem(all, 'brand', option(2), { keepsSeries: true }))).toEqual([
    'category',
    'series',
    'style',
  ]);
  expect(onTapItem(all, 'series', option(9)).style).toBeUndefined();
  // The first size starts at 0 and "无钻" has id 0. Both must reach the query, so a plain truthiness
  // test on the values would break this case.
  const zeroes = { size: sizeListConst.slice(0, 1), isDiamond: [option(0, '无钻')] };
  expect(getSearchData(zeroes)).toEqual({ length_start: 0, length_end: 36, is_diamond: 0 });
  // The category was added last to this object but is named first: the order of the summary
  // doesn't follow the order of the keys.
  expect(summaryOf({ ...zeroes, category: all.category })).toBe('箱包/36mm以下/无钻');
});

test('a picked option goes to the front, and only a new one cuts the list', () => {
  // Moving entry 3 keeps all four although the limit is 2. Entry 9 is new, so the list is cut to 2
  // with the new one counted.
  expect(toFront(options(4), option(3), 2).map(({ id }) => id)).toEqual([3, 1, 2, 4]);
  expect(toFront(options(4), option(9), 2).map(({ id }) => id)).toEqual([9, 1]);
});

test('near styles follow the own records, under a title when there are none', () => {
  const offer = { origin: 120, merchant_goods_stock: { stock_code: 'VQ1' } } as PriceDealRecord;
  const near = { ...offer, isSame: true };
  // The `isIden` marker stands after the second own record, and a near style is told apart by
  // `isSame`. With no own records the title row takes the lead and the marker is left out.
  expect(arrange([offer, offer, offer], [offer], true)).toEqual([offer, offer, { isIden: true }, offer, near]);
  expect(arrange([], [offer], true)).toEqual([{ isTitle: 1 }, near]);
  const closed = [
    { origin: 106 },
    { merchant_goods_sale_status: 2 },
    { merchant_goods_status: 2 },
    { merchant_goods_stock: null },
  ];
  // The unchanged offer gives its stock code. Each further case changes one field only, and that
  // alone is enough to get no code.
  expect([{}, ...closed].map((change) => openOffer({ ...offer, ...change }) ?? '')).toEqual(['VQ1', '', '', '', '']);
});

test('the library fills a brand up to five entries and leaves the unknown out', () => {
  // Writes the entry types as one string of digits: 1 for a series, 2 for a child category.
  const shown = (series: number, kinds: number) => {
    const { childList, countTotal } = entriesOf({
      ...option(1),
      series_items: options(series),
      child_category_items: options(kinds),
    });
    return [childList.map(({ type }) => type).join(''), countTotal];
  };
  // Three series leave room for two of the four categories, and the total still counts all 7.
  // Seven series are all kept, which leaves no room for a category.
  expect([shown(3, 4), shown(7, 2)]).toEqual([
    ['11122', 7],
    ['1111111', 9],
  ]);
  // A brand whose only series is named as unknown isn't listed at all.
  expect(isListed({ ...option(1), series_items: [option(2, '未知系列')] })).toBe(false);
});
