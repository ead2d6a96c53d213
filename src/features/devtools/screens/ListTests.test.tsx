/*
 * Drives the list screen against the test server and checks paging, refusals, empty answers,
 * searching and coming back. Rows are recognised by the text with their number and stock code,
 * which `ids` reads back as plain numbers. `next` prepares the server's answer to the coming
 * `testGoods` call, so it has to stand before the step that causes that call.
 */
import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { renderScreen } from '@test/render';
import { scrollToEnd } from '@test/scroll';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { goBack, goPage } from '@/core/navigation/navigation';
import { testGoods } from '../api';

/**
 * A row's text has the children id, separator and code, so child 0 is the id: `3 · VQ…` gives 3.
 * Changing the wording in `GoodsRow` breaks this.
 */
const ids = () => screen.queryAllByText(/· VQ/).map((row) => Number(row.children[0]));
const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);
const shows = (count: number) => waitFor(() => expect(ids()).toEqual(upTo(count)));

test.each(['usePager', 'CustomFlatList', 'PaginationList'] as const)(
  '%s loads on to its end, asks again after a refusal, and shows the rows of the tab that was tapped',
  async (list) => {
    await renderScreen('ListTests', { list, count: 25 });
    await shows(10);
    // The refusal hits the second page: the message appears, the 10 rows stay, and the next scroll
    // has to ask again.
    next(testGoods, { code: 50000, message: '服务器繁忙' });
    await scrollToEnd(screen.getByText(/^10 ·/));
    expect(await screen.findByText('服务器繁忙')).toBeOnTheScreen();
    expect(ids()).toEqual(upTo(10));
    // With 25 goods the pages end at 10, 20 and 25, the last one being only half full.
    for (const count of [20, 25]) {
      await scrollToEnd(screen.getByText(/^10 ·/));
      await shows(count);
    }
    expect(screen.getByText('已经到底了~')).toBeOnTheScreen();
    await userEvent.press(screen.getByRole('tab', { name: '锁单' }));
    // The row number starts at 1 again under a tab, so the first locked item of the server's world
    // must appear as row 1.
    const locked = currentWorld().goods.find((goods) => goods.goods_status === 2);
    expect(await screen.findByText(`1 · ${locked?.stock_code}`)).toBeOnTheScreen();
    expect(ids()).toEqual(upTo(10));
  },
);

test.each(['usePager', 'PaginationList'] as const)('%s that could not be loaded offers another try', async (list) => {
  next(testGoods, { code: 50000, message: '服务器繁忙' });
  await renderScreen('ListTests', { list });
  await screen.findByText('服务器繁忙');
  expect(screen.queryByText('暂无数据')).toBeNull();
  await userEvent.press(screen.getByRole('button', { name: '重新加载' }));
  await shows(10);
});

test('a list without rows says so once it knows', async () => {
  let answer = () => {};
  // The promise's executor runs at once, so `answer` already holds the real resolver before the
  // screen is rendered.
  next(testGoods, { after: new Promise<void>((resolve) => (answer = resolve)) });
  await renderScreen('ListTests', { count: 0 });
  // Waiting for a tab proves that the screen is drawn; without it the check for a missing text
  // would pass on an empty screen.
  await screen.findByText('锁单');
  expect(screen.queryByText('暂无数据')).toBeNull();
  answer();
  expect(await screen.findByText('暂无数据')).toBeOnTheScreen();
});

test('a text that was typed but not searched for stays out of the next page', async () => {
  await renderScreen('ListTests', { count: 15 });
  await shows(10);
  // Typed without submitting, so page two must still arrive: 15 rows, as if nothing had been
  // typed.
  await userEvent.type(screen.getByPlaceholderText('搜索商品'), '没有这样的商品');
  await scrollToEnd(screen.getByText(/^10 ·/));
  await shows(15);
  await userEvent.type(screen.getByPlaceholderText('搜索商品'), '！', { submitEditing: true });
  expect(await screen.findByText('暂无数据')).toBeOnTheScreen();
});

test('coming back to the list brings it up to date and leaves it as long as it was', async () => {
  await renderScreen('ListTests', { count: 45 });
  await shows(10);
  await scrollToEnd(screen.getByText(/^10 ·/));
  await shows(20);
  // Changing the server's data directly means the new title can only show if the list asks again.
  const [first] = currentWorld().goods;
  if (first) first.goods_title = '刚刚改过的标题';
  await act(async () => goPage('WidgetTests'));
  await screen.findByText('TopTabs');
  expect(screen.queryByText('刚刚改过的标题')).toBeNull();
  await act(async () => goBack());
  expect(await screen.findByText('刚刚改过的标题')).toBeOnTheScreen();
  expect(ids()).toEqual(upTo(20));
  await scrollToEnd(screen.getByText(/^10 ·/));
  // From 20 rows the next step is expected to reach 40, not 30; the 45 goods leave room for that.
  await shows(40);
});
