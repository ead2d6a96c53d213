import { scrollToEnd } from '@test/scroll';
import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { CustomFlatList, type CustomFlatListRef } from './CustomFlatList';

interface Row {
  id: number;
}
const renderItem = ({ item }: { item: Row }) => <Text>第{item.id}行</Text>;

test('a refresh asks with what its caller adds, and so do the pages that follow it', async () => {
  const asked: object[] = [];
  const list = createRef<CustomFlatListRef<Row>>();
  const changes: number[] = [];
  await render(
    <CustomFlatList
      ref={list}
      per_page={20}
      renderItem={renderItem}
      getList={async (params) => {
        asked.push({ ...params });
        return { code: 0, data: { data: [{ id: params.page }], current_page: params.page, last_page: 9 } };
      }}
      onListDataChange={(rows) => changes.push(rows.length)}
    />,
  );
  await screen.findByText('第1行');
  await act(async () => list.current?.onRefresh(true, { status: 2, per_page: 5 }));
  await scrollToEnd(await screen.findByText('第1行'));
  await screen.findByText('第2行');
  expect(asked).toEqual([
    { page: 1, per_page: 20, loading: true },
    { page: 1, per_page: 5, status: 2, loading: true },
    { page: 2, per_page: 5, status: 2, loading: false },
  ]);
  expect(list.current?.getPager()).toMatchObject({ page: 2, is_last_page: false, pagerLoading: false });
  await act(async () => list.current?.setListData((rows) => rows.filter((row) => row.id !== 1)));
  expect(list.current?.getListData()).toEqual([{ id: 2 }]);
  expect(changes).toEqual([0, 1, 1, 2, 1]);
});

test('without an endpoint it draws the rows it is given, or the screen’s own empty view', async () => {
  const view = await render(<CustomFlatList data={[{ id: 7 }]} renderItem={renderItem} />);
  expect(screen.getByText('第7行')).toBeOnTheScreen();
  await act(async () => {});
  expect(screen.queryByText('已经到底了~')).toBeNull();
  await view.rerender(
    <CustomFlatList
      data={[]}
      renderItem={renderItem}
      ListEmptyComponent={({ mounted }) => (mounted ? <Text>还没有添加商品</Text> : null)}
    />,
  );
  expect(await screen.findByText('还没有添加商品')).toBeOnTheScreen();
});
