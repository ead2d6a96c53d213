/*
 * Checks amounts on their way from the server's fen to displayed yuan, and from an amount field
 * back to fen. Hidden prices run through most of the tables, as they must come out unchanged where
 * they are shown and must never turn into a number to send. Other rows sit at rounding limits or
 * carry binary remainders.
 */
import {
  cleanYuan,
  fenToSend,
  fenToYuan,
  followYuan,
  formatPrice,
  formatPriceNew,
  formatPriceNew2,
  getLevel,
  getLevelTwo,
  startYuan,
  toThousands,
  wanText,
  yuanToFen,
} from './price';

test.each([
  [1234567.891, '1,234,567.89'],
  [999, '999'],
  [1000.5, '1,000.5'],
  [-123456, '-123,456'],
  ['1000.50', '1,000.50'],
  [0.3 - 0.1 * 3, '0'],
  [9999 / 1_000_000, '0.00'],
  [1 / 1_000_000, '0.00'],
  [0, '0'],
  [null, '0'],
  [Number.NaN, '0'],
  ['-', '-'],
  ['1****', '1****'],
])('the price %p shows as %p', (value, text) => {
  // Decimals are cut, not rounded. The remainder of 0.3 - 0.1 * 3 lies below 0.000001 and gives
  // "0", while 1 / 1_000_000 just reaches that limit and shows as "0.00".
  expect(formatPrice(value)).toBe(text);
});

test('the mask of the server stands for the price', () => {
  expect(formatPrice(12, '1***')).toBe('1***');
  // The division gives NaN, which alone would show as "0"; the raw field is looked at first.
  expect(formatPrice(Number('-') / 100, '-')).toBe('-');
  expect(formatPrice(12, 1200)).toBe('12');
});

test.each([
  [99999.9, '99,999', '10.0万'],
  [100000, '10.00万', '10.0万'],
  [123456, '12.35万', '12万'],
  [9999.5, '9,999', '9,999'],
  ['-', '-', '-'],
  [undefined, '0', '0'],
])('short forms of %p', (value, text, shorter) => {
  // 99999.9 is cut to "99,999" by the first but rounded to "10.0万" by the second, which drops its
  // decimal only above 100000.
  expect([formatPriceNew(value), formatPriceNew2(value)]).toEqual([text, shorter]);
});

test.each([
  [9999.5, '9,999.5'],
  [0.1 + 0.7, '0.8'],
  [-20000, '-20,000'],
  [10000, '1万'],
  [12399, '1.23万'],
  [125000, '12.5万'],
  [123456789, '12,345.67万'],
  ['****', '****'],
  [undefined, '0'],
])('%p counted in ten thousands is %p', (value, text) => {
  // 12399 becomes 123 whole hundreds, thus "1.23万", where rounding would give 1.24. Negative
  // amounts stay below the limit of 10000 and are written out.
  expect(wanText(value)).toBe(text);
});

test('a total keeps its decimals between the commas', () => {
  expect(toThousands(1234567.5)).toBe('1,234,567.5');
});

test.each([
  [19.99, 1999],
  [0.29, 29],
  ['1.005', 101],
  ['12.', 1200],
  [0.1 * 3 - 0.3, 0],
  ['', null],
  [undefined, null],
  ['-', null],
  ['****', null],
])('%p yuan are sent as %p fen', (yuan, fen) => {
  // "1.005" becomes 100.5 and rounds to 101; multiplying by 100 would fall just short of 100.5 and
  // give 100. Empty text is null, not 0.
  expect(yuanToFen(yuan)).toBe(fen);
  expect(yuanToFen(yuan, { text: true })).toBe(fen === null ? null : String(fen));
});

test('fen are shown in yuan, and never as "NaN"', () => {
  expect([1999, '250', '-', '1***', null, undefined, 'x'].map(fenToYuan)).toEqual([19.99, 2.5, '-', '1***', 0, 0, 0]);
});

// After the price come the field's start for two pieces, what a field holding "88" becomes, and
// the fen sent for an emptied field.
test.each([
  ['a price', 1999, '39.98', '39.98', 0],
  ['no price', undefined, '0', '0', 0],
  ['a price that the viewer may not see', '-', '', '88', undefined],
])('%s starts a field, follows the pieces and is sent', (_, price, start, after88, emptied) => {
  expect(startYuan(price, 2)).toBe(start);
  expect(followYuan('88', price, 2)).toBe(after88);
  // A typed amount is sent whatever the price was. Emptying the field means 0 only if the price
  // was visible.
  expect([fenToSend('88', price), fenToSend('', price)]).toEqual([8800, emptied]);
});

test.each([
  ['0.5', '0.5'],
  ['05', '5'],
  ['1.2.345', '1.23'],
  ['￥1,200', '1200'],
  ['.5', '.5'],
  ['0', '0'],
])('an amount field keeps of %p %p', (typed, kept) => {
  // Leading zeros go only before another digit, so "0.5" and "0" survive, and ".5" isn't
  // completed.
  expect(cleanYuan(typed)).toBe(kept);
});

test('grades have a long and a short name', () => {
  expect([990, '850', 0, 800, undefined].map(getLevel)).toEqual([
    '99新/S级',
    '85新/D级',
    '级别缺失',
    '级别缺失',
    '级别缺失',
  ]);
  // 800 has a short name although the long names lack it; 960 has no short one.
  expect([1000, 800, 960].map(getLevelTwo)).toEqual(['全新', '80新', '暂无']);
});
