/*
 * Holds every listed check against texts it must accept and texts it must refuse, looking the
 * check up by its exported name. Both lists are filtered down to the wrong answers and compared
 * with an empty list, so a failure shows the offending texts themselves.
 */
import * as Validator from './validator';

/**
 * The keys of this object type the names in `cases`, so a misspelt check fails to compile.
 */
const checks = { ...Validator };

/** Texts that pass, and texts that don't. */
const cases: [keyof typeof checks, string[], string[]][] = [
  ['isMobile', ['12900000000', '13900000000'], ['11900000000', '1390000000', '139000000001', '13900000000\n']],
  ['checkPassword', ['abc123', 'A1b2C3d4E5f6G7h8'], ['abcdef', '123456', 'ab12', 'abc 123', 'A1b2C3d4E5f6G7h8i']],
  ['isAmount', ['5', '1200', '1,200.50', '0.5'], ['0', '05', '1.234', '-5', '1,20']],
  ['isNumerical', ['12', '12.5', '0'], ['12.', '.5', '12a34', '']],
  ['isChinese', ['包'], ['包a', '']],
  ['isEnOrNumOrChinese', ['小店A1', ''], ['小 店', '小店！']],
  [
    'isIdCard',
    ['11010519900307123X', '110105199012311234'],
    ['110105199013071234', '11010519900307123x', '1101051990030712'],
  ],
  [
    'isCarNo',
    ['京A12345', '粤B1234学', '沪AD12345', '沪A12345F'],
    ['京a12345', '京AI2345', '京A1234', '沪A123456', '学A12345'],
  ],
  ['isEmail', ['a.b@shop.com', '"a b"@x.cn', 'a@[10.0.0.1]'], ['a..b@shop.com', 'a@shop', 'a b@shop.com', '@shop.com']],
  [
    'isUrl',
    ['https://shop.com', 'http://me:pw@a.b-c.cn:8080/x?y=1#z', 'ftp://10.0.0.1/x'],
    ['shop.com', 'https://shop', 'javascript://x.com', 'https://a b.com'],
  ],
  ['isDate', ['2024-03-15', '2024-03-15T10:00:00Z'], ['soon', '2024-13-01']],
];

test.each(cases)('%s', (name, passing, failing) => {
  const check = checks[name];
  expect(passing.filter((text) => !check(text))).toEqual([]);
  expect(failing.filter((text) => check(text))).toEqual([]);
});

test('a 13th month is no date for an engine that counts on into the next year either', () => {
  const nextYear = new Date(2025, 0, 1);
  // Called with `new`, the mock hands back this valid date whatever it is given. `getTime()` is
  // then a number, and only the comparison of the month with 12 can refuse "2024-13-01".
  jest.spyOn(globalThis, 'Date').mockReturnValue(nextYear as never);
  expect(Validator.isDate('2024-13-01')).toBe(false);
});
