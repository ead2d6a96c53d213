/*
 * Follows a lock through its form and its detail page, and checks the deadline texts and the
 * pricing rule on their own. The screen tests act as a user would, then read the server's records
 * to see what was really saved. Some change a record behind the open page to stand for work done
 * elsewhere.
 */
import { locks } from '@platform/locks/records';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { pullDown } from '@test/scroll';
import { fireEvent, screen } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { fill, tap } from '@/features/sales/testing';
import { formatDeadline } from './deadline';
import { type LockGoodsRow, priced } from './rows';

// Counted from 12:00:00. 59.5 minutes round up to 60, a zero part is left out, and 77 hours 10
// minutes keep just days and hours.
test.each([
  ['2024-05-01 12:59:30', '剩余60分钟'],
  ['2024-05-01 14:00:00', '剩余2小时'],
  ['2024-05-01 14:05:00', '剩余2小时5分钟'],
  ['2024-05-04 17:10:00', '剩余3天5小时'],
  ['2024-05-01 12:00:00', '已超时'],
  ['', ''],
])('the deadline %s reads "%s"', (time, text) => {
  expect(formatDeadline(time, dayjs('2024-05-01 12:00:00').valueOf())).toBe(text);
});

test('a typed total stays when the price for the customer is not set', () => {
  const row = { peer_price: 0, retail_price: 9000, goods_num: 2, total_money: '5000', isTyped: true } as LockGoodsRow;
  // Type 1 pays the peer price, which is 0 here, so the typed 5000 stays. Type 2 pays retail: 9000
  // fen times 2 is 180 yuan.
  expect([1, 2].map((type) => priced(row, type).total_money)).toEqual(['5000', '180']);
});

test('a deposit never goes out above the total, and amounts go as whole fen', async () => {
  await renderScreen('PreGoodsPage', { id: 100 });
  await tap(/^锁单客户 /, '苏婉清');
  await fill('成交总价', '9000000');
  await fill('总定金', '9000001');
  await screen.findByText('总定金金额不能大于成交总价');
  await fill('总定金', '8000000');
  await tap('返回');
  await screen.findByText('离开后不会保留已填写的内容，确定离开吗？');
  await tap('继续填写');
  await tap('增加数量');
  await screen.findByText('仓库可售库存不足，可售库存1');
  await tap('确定提交');
  // With no lock on these goods so far, the last record read below must come from the second
  // submit.
  expect(locks(currentWorld()).some(({ goods_id }) => goods_id === 100)).toBe(false);
  // In floating point 4.35 * 100 is slightly under 435, so cutting off the fraction would lose a
  // fen.
  await fill('总定金', '4.35');
  // The stray letter is dropped, which leaves 19.99; the rest to pay is 1999 - 435 = 1564 fen.
  await fill('成交总价', '19.9x9');
  await tap('确定提交');
  await screen.findByText('添加成功');
  expect(locks(currentWorld()).at(-1)).toMatchObject({
    goods_id: 100,
    reality_price: 1999,
    before_money: 435,
    after_money: 1564,
  });
});

test('an edit keeps the quantity and the agreed price, also one agreed since the lock was opened', async () => {
  await renderScreen('PreDetailPage', { order_no: 'SD100002' });
  await screen.findByText('编辑');
  // Changes the price after the page has loaded, so the test fails if the form starts from what
  // the page shows.
  Object.assign(locks(currentWorld())[1] ?? {}, { reality_price: 7_000_000 });
  // A copy, since the edit may write to the same record.
  const before = { ...locks(currentWorld())[1] };
  await tap('编辑', /^锁单客户 /, '苏婉清', '15天');
  expect(screen.queryByLabelText('增加数量')).toBeNull();
  await tap('确定提交');
  await screen.findByText('编辑成功');
  expect(locks(currentWorld())[1]).toMatchObject({
    goods_num: 2,
    reality_price: before.reality_price,
    reserve_date: 15,
  });
});

test('an agreed price can be emptied and typed anew; below its deposit it is refused', async () => {
  await renderScreen('PreDetailPage', { order_no: 'SD100002' });
  await tap('编辑');
  await fill('成交总价', '');
  const field = screen.getByLabelText('成交总价');
  // The field must stay empty while being typed in and not jump back to the old price.
  expect(field).toHaveProp('value', '');
  await fireEvent(field, 'blur');
  await screen.findByText('成交总价金额不能小于总定金金额');
  await fill('成交总价', '59800');
  await tap('确定提交');
  await screen.findByText('编辑成功');
  // 59800 yuan are 5_980_000 fen, and the deposit goes back unchanged.
  expect(locks(currentWorld())[1]).toMatchObject({ reality_price: 5_980_000, before_money: 610_000 });
});

test.each(['去开单', '编辑'])('a lock that was released elsewhere is only shown anew after "%s"', async (button) => {
  await renderScreen('PreDetailPage', { order_no: 'SD100001' });
  const state = await screen.findByText('锁单中');
  // The page still shows the lock in force, so its buttons are there to be tapped.
  Object.assign(locks(currentWorld())[0] ?? {}, { order_status: 2 });
  await tap(button);
  await screen.findByText('该订单已关闭，请刷新数据');
  // The message alone isn't enough: no form may have opened over the page.
  expect(shownScreen()?.name).toBe('PreDetailPage');
  await pullDown(state);
  await screen.findByText('已关闭');
});
