import { scrollToEnd } from '@test/scroll';
import { press } from '@test/user';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { emit } from '@/core/emitter';
import { cheerfulFooter, PagedList } from './PagedList';
import { usePager } from './usePager';

function List({ secondPage }: { secondPage: () => Promise<unknown> }) {
  const pager = usePager({
    async ask({ page }) {
      if (page === 2) await secondPage();
      return { code: 0, data: { data: [{ id: page }], last_page: 2 } };
    },
  });
  const footer = { ...cheerfulFooter, above: 10 };
  return <PagedList pager={pager} footer={footer} renderItem={({ item }) => <Text>第{item.id}行</Text>} />;
}

test('a list too short for its end text still tells that a page is loading', async () => {
  const second = Promise.withResolvers<void>();
  await render(<List secondPage={() => second.promise} />);
  await scrollToEnd(await screen.findByText('第1行'));
  expect(screen.getByText('加载中')).toBeOnTheScreen();
  await act(async () => second.resolve());
  await screen.findByText('第2行');
  expect(screen.queryByText(/加载中|到底啦/)).toBeNull();
});

test('a page that got lost is offered again, and comes by itself when the line is back', async () => {
  const secondPage = jest.fn(async () => {});
  for (const _ of [1, 2]) secondPage.mockRejectedValueOnce(new Error('No network'));
  await render(<List secondPage={secondPage} />);
  await scrollToEnd(await screen.findByText('第1行'));
  await press('加载失败，点击重试');
  await screen.findByText('加载失败，点击重试');
  expect(secondPage).toHaveBeenCalledTimes(2);
  await act(async () => emit('lineBack'));
  expect(await screen.findByText('第2行')).toBeOnTheScreen();
});
