/*
 * Pins down the text helpers with literal inputs and exact expected strings: the joined size line,
 * query parameters, masked numbers and picture addresses. The rows concentrate on missing parts,
 * since a null or undefined value has to vanish from the result or give an empty string instead of
 * throwing.
 */
import { concatenate, dealPreUrl, filterBankName, filterBankNo, getParameterByName, maskNumber } from './text';

test.each([
  ['B', '30', '25', 'B-30-25'],
  ['B', '', '0.00', 'B'],
  ['', 'Mini', '30.00', 'Mini-底长30.00'],
  [null, undefined, '30.00', '底长30.00'],
  [null, 'Mini', null, 'Mini'],
  ['', '', '0.00', ''],
])('the size %p, %p, %p reads %p', (name, name_en, width, text) => {
  expect(concatenate(name, name_en, width)).toBe(text);
});

// A part of the address counts only if it begins with the name and "=", so "resource_id=7" and
// "md5_id=7" don't answer for "id". "100%" can't be decoded and comes back as it is.
test.each([
  ['id', 'https://h5.example/#/pages/a?resource_id=7&id=a%20b+c', 'a b c'],
  ['id', 'https://h5.example/a?md5_id=7&id=100%#top', '100%'],
  ['id', 'https://h5.example/a?md5_id=7', ''],
  ['key', 'https://h5.example/a?key=YQ==&b=1', 'YQ=='],
])('the parameter %p of %p', (name, url, value) => {
  expect(getParameterByName(name, url)).toBe(value);
});

test('numbers of phones and bank cards are masked', () => {
  expect(maskNumber('13912345678', 3, 4)).toBe('139****5678');
  expect(maskNumber(null, 3, 4)).toBe('');
  expect(filterBankNo('6222021234567890123')).toBe('**** **** **** 0123');
  expect(filterBankName('招商银行股份有限公司上海分行')).toBe('招商银行');
});

test('a picture loses its style and nothing else', () => {
  const url = 'https://cdn.example/a.jpg';
  expect(dealPreUrl(`${url}?x-oss-process=style/list-img`)).toBe(url);
  // The cut is made at the last "?", which keeps "?v=2".
  expect(dealPreUrl(`${url}?v=2?x-oss-process=style/preview-img`)).toBe(`${url}?v=2`);
  expect(dealPreUrl(`${url}?x-oss-process=style/poster`)).toBe(`${url}?x-oss-process=style/poster`);
  expect(dealPreUrl(undefined)).toBe('');
});
