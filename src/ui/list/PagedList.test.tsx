import { scrollToEnd } from '@test/scroll';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { cheerfulFooter, PagedList } from './PagedList';
import { usePager } from './usePager';

function List({ secondPage }: { secondPage: Promise<void> }) {
  const pager = usePager({
    async ask({ page }) {
      if (page === 2) await secondPage;
      return { code: 0, data: { data: [{ id: page }], last_page: 2 } };
    },
  });
  const footer = { ...cheerfulFooter, above: 10 };
  return <PagedList pager={pager} footer={footer} renderItem={({ item }) => <Text>第{item.id}行</Text>} />;
}

test('a list too short for its end text still tells that a page is loading', async () => {
  const second = Promise.withResolvers<void>();
  await render(<List secondPage={second.promise} />);
  await scrollToEnd(await screen.findByText('第1行'));
  expect(screen.getByText('加载中')).toBeOnTheScreen();
  await act(async () => second.resolve());
  await screen.findByText('第2行');
  expect(screen.queryByText(/加载中|到底啦/)).toBeNull();
});
