/*
 * Checks that the to-do figures on the ERP tab match the lists they open, and that the list
 * filters narrow them. The tests first bring the server's locks into a known state, then count
 * cards by a button that each shows.
 */
import { locks } from '@platform/locks/records';
import { currentWorld } from '@platform/server';
import { renderScreen } from '@test/render';
import { screen, waitFor, within } from '@testing-library/react-native';
import { tap } from '@/features/sales/testing';

const cards = (button: string, count: number) =>
  waitFor(() => expect(screen.queryAllByText(button)).toHaveLength(count));

/** Leaves three locks in force: a late one in the second warehouse and two fresh ones in the first. */
function keepThreeLocks() {
  for (const [index, lock] of locks(currentWorld()).entries()) {
    const isLate = index === 0;
    // Status 2 takes the other locks out of force. The late one also differs in warehouse and
    // creation date, so that each filter below has something to part.
    Object.assign(lock, {
      order_status: index < 3 ? 0 : 2,
      w_id: isLate ? 2 : 1,
      expire_time: `${isLate ? 2020 : 2999}-01-01 00:00:00`,
      ...(isLate && { created_at: '2019-12-27 00:00:00' }),
    });
  }
}

test.each([
  ['锁单中', '去开单', 3],
  ['锁单超时', '去开单', 1],
  ['退回待退款', '确认已退款', 2],
])('the to-do figure "%s" counts the cards that it opens', async (label, button, count) => {
  keepThreeLocks();
  await renderScreen('ErpTab');
  // The figure arrives with a request, so the tap has to wait for it.
  await waitFor(() => within(screen.getByRole('button', { name: new RegExp(label) })).getByText(String(count)));
  await tap(label);
  await cards(button, count);
});

// The last two columns are the cards before and after. The late lock is alone in its warehouse, so
// that filter leaves 1 of 3, while the other two lock filters drop it and leave 2.
test.each([
  ['PreGoodsList', '未超时', '去开单', 3, 2],
  ['PreGoodsList', '湖滨门店', '去开单', 3, 1],
  ['PreGoodsList', '近七天', '去开单', 3, 2],
  ['InQuitGoodsListPage', '湖滨门店', '确认已退款', 2, 0],
  ['InQuitGoodsListPage', '寄卖', '确认已退款', 2, 0],
] as const)('%s is narrowed by "%s"', async (name, chip, button, all, left) => {
  keepThreeLocks();
  await renderScreen(name);
  await cards(button, all);
  await tap('筛选', chip, '确定');
  // Waits for the end of the narrowed list: a count of 0 would otherwise pass at once while it is
  // still loading.
  await screen.findByText(left ? '已经到底了~' : /暂无/);
  await cards(button, left);
});
