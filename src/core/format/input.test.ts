/*
 * Feeds the input filters with text as it is typed, pasted or scanned and checks what the fields
 * keep, then covers the helpers that cut, round and shorten values.
 */
import {
  checkInputNumber,
  checkInputNumber2,
  checkInputNumber3,
  checkNumberTen,
  handleFloatNumber,
  handleToFixed,
  isNotEmpty,
  msxStr,
  phoneHide,
  waybillNumber,
  wholeNumber,
} from './input';

test.each([
  ['12.3.4', '12.34', '12.34'],
  ['0.50', '0.50', '0.50'],
  ['05', '5', '5'],
  ['..5', '.5', '.5'],
  ['3.14159', '3.14159', '3.14'],
  ['0', '0', '0'],
  ['1a2', '12', '12'],
  ['１２。５', '12.5', '12.5'],
  ['2.68万', '26800', '26800'],
  ['￥3 w，包邮', '30000', '30000'],
  ['2万6', '26000', '26000'],
  ['2万600', '20600', '20600'],
  ['13900000000wx', '13900000000', '13900000000'],
])('of the typed amount %p the fields keep %p and %p', (typed, kept, keptShort) => {
  // "12.3.4" keeps its first point and joins the rest to "12.34". "2.68万" becomes 2.68e4, thus
  // 26800, while the "w" of "wx" doesn't count as ten thousand because a letter follows it.
  expect(checkInputNumber2(typed)).toBe(kept);
  expect(checkInputNumber3(typed, 2)).toBe(keptShort);
});

// An undefined code means 86. "8613" stays whole, since a calling code is removed only after a
// plus sign.
test.each([
  ['139-0000 0000', undefined, '13900000000'],
  ['\u202d+86 139 0000 0000\u202c', undefined, '13900000000'],
  ['(+852) 9123 4567', '852', '91234567'],
  ['8613', undefined, '8613'],
])('of the phone number %s the digits stay, without its calling code', (text, code, kept) => {
  expect(checkInputNumber(text, code)).toBe(kept);
  // `wholeNumber` takes no calling code and removes only 86, so the row with 852 is left out.
  if (!code) expect(wholeNumber(text)).toBe(kept);
});

// Piece numbers go only after JD and at least nine letters or digits in a row, which
// "JD-2024-1-1-" lacks.
test.each([
  ['JDVB12345678901-1-1-', 'JDVB12345678901'],
  ['JD0012345678901-2-10-3\n', 'JD0012345678901'],
  ['SF 1234 5678 90123', 'SF1234567890123'],
  ['SF1234567890123-1-1-', 'SF1234567890123-1-1-'],
  ['JD-2024-1-1-', 'JD-2024-1-1-'],
])('of the scanned label %p the waybill is %p', (label, number) => {
  expect(waybillNumber(label)).toBe(number);
});

test('numeric codes have ten characters', () => {
  // "12345678.9" passes because the point counts among the ten characters and decimals are
  // allowed.
  expect(['1234567890', '12345678.9', '123456789', 'JC34567890'].map(checkNumberTen)).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

test('amounts are cut and rounded without losing a fen', () => {
  // 0.29 * 100 is slightly below 29 and would be cut to 28; moving the point in the text avoids
  // that. Negative amounts are cut towards zero.
  expect([19.99, 0.29, 1.999, -1.999].map(handleFloatNumber)).toEqual([19.99, 0.29, 1.99, -1.99]);
  expect(handleToFixed(19.99 * 100)).toBe('1999');
});

test('zero and false count as filled in', () => {
  expect([0, false, '0', '', null, undefined, Number.NaN].map(isNotEmpty)).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
    false,
  ]);
});

test('long texts and phone numbers are shortened for display', () => {
  expect(msxStr('十二个字符的收货人名字长', 11)).toBe('十二个字符的收货人名字...');
  // Each emoji takes two UTF-16 units but counts as one character, so none is cut in half.
  expect(msxStr('👜👜👜', 2)).toBe('👜👜...');
  expect(msxStr(undefined, 3)).toBe('');
  expect(phoneHide('13912345678')).toBe('139****5678');
  // The second digit must be 3 to 9 for the number to be masked.
  expect(phoneHide('12912345678')).toBe('12912345678');
});
