import { pullDown } from '@test/scroll';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { PaginationList, type PaginationListRef } from './PaginationList';

test('conditions: empty ones stay home, a new record loads again, and the owner hears why', async () => {
  const asked: object[] = [];
  const heard: string[] = [];
  const list = createRef<PaginationListRef<{ id: number }>>();
  const page = { data: [{ id: 4 }], current_page: 1, last_page: 1, total: 1 };
  const draw = (params: object) => (
    <PaginationList
      ref={list}
      params={params}
      requestFunction={async (given: object) => {
        asked.push(given);
        return { code: 0, data: page };
      }}
      renderItem={({ item }) => <Text>第{item.id}行</Text>}
      finishRefresh={() => heard.push('finish')}
      otherRefresh={() => heard.push('other')}
      onSuccess={({ nextPage }) => heard.push(`page ${nextPage}`)}
    />
  );
  const view = await render(draw({ status: '', keyword: null, sort: Number.NaN, is_mine: false, type: 0 }));
  await screen.findByText('第4行');
  expect(asked).toEqual([{ page: 1, per_page: 10, type: 0 }]);
  expect(list.current?.getData()).toEqual({ list: page.data, total: 1, isLast: true, nextPage: 2 });

  await view.rerender(draw({ status: 2 }));
  await waitFor(() => expect(heard).toEqual(['page 2', 'finish', 'page 2']));
  expect(asked[1]).toEqual({ page: 1, per_page: 10, status: 2 });

  heard.length = 0;
  await act(async () => list.current?.reload());
  await act(async () => list.current?.refresh());
  await pullDown(screen.getByText('第4行'));
  await waitFor(() => expect(heard).toEqual(['page 2', 'finish', 'page 2', 'finish', 'other', 'page 2']));

  await act(async () => list.current?.mutate({ list: [{ id: 8 }], total: 5, isLast: false, nextPage: 2 }));
  expect(screen.getByText('第8行')).toBeOnTheScreen();
  expect(list.current?.getData()).toMatchObject({ total: 5, isLast: false });
});
