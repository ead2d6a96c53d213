/*
 * Checks the sums and labels of guarantees and fees without drawing a screen. Prices are in fen,
 * while a guarantee's name and a typed amount are in yuan.
 */
import { customGuarantee, guaranteeTiers, restoreGuarantee } from './guarantee';
import { needPayStr, priceLines } from './price';

// The stored amount is in fen: 500000 is named 5000 yuan and costs 15000 fen, which is 3 %, or
// 10000 fen for members, which is 2 %.
test.each([
  [{ is_insured: 1, insured_amount: 500000 }, '兜底5000', 15000, 10000],
  [{ is_insured: 1, insured_amount: 1234500 }, '兜底金额12345', 37035, 24690],
])('an order that has a guarantee opens with it: %j', (given, name, price, member_price) => {
  expect(restoreGuarantee(given)).toMatchObject({ name, price, member_price });
});

// Both limits are themselves allowed; an amount beyond one is moved to it, with a notice.
test.each([
  [1500, '兜底金额 2000', 6000, '兜底金额不能小于2000'],
  [2000, '兜底金额 2000', 6000, undefined],
  [2500, '兜底金额 2500', 7500, undefined],
  [300000, '兜底金额 300000', 900000, undefined],
  [350000, '兜底金额 300000', 900000, '兜底金额不能大于300000'],
])('a typed guarantee of %d yuan is "%s"', (typed, name, price, notice) => {
  expect(customGuarantee(typed)).toMatchObject({ chosen: { id: 7, name, price }, notice });
});

const [currentItem] = guaranteeTiers;

// In the last row, the fee of 19.90 and the member's guarantee at 40.00 make 59.90. The free count
// in the second row leaves just the guarantee's full 60.00.
test.each([
  [{ payway: 3, isMember: true }, '0', '鉴定卡减¥29.90'],
  [{ payway: 6, isMember: false, currentItem }, '60.00', 'ERP免费次数减¥19.90'],
  [{ payway: 1, isMember: false }, '19.90', '无'],
  [{ payway: 1, isMember: true, currentItem }, '59.90', '会员价减¥10'],
] as const)('the amount and the discount of %j', (given, amount, discount) => {
  const price = { price: 1990, disPrice: 1000, ...given };
  expect(needPayStr(price)).toBe(amount);
  expect(priceLines(price)[0]?.at(-1)?.value).toBe(discount);
  expect(priceLines(price)).toHaveLength('currentItem' in given ? 2 : 1);
});
