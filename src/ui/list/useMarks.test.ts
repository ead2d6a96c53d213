import { act, renderHook } from '@testing-library/react-native';
import { useMarks } from './useMarks';
import { usePager } from './usePager';

test('marks outlast a top-up and a refresh, go with their rows, and end with the list', async () => {
  const pages: number[] = [];
  let rows = [1, 2, 3, 4, 5, 6].map((id) => ({ id }));
  const { result } = await renderHook(() => {
    const pager = usePager({
      perPage: 4,
      async ask({ page, per_page }) {
        pages.push(page);
        const data = rows.slice((page - 1) * per_page, page * per_page);
        return { code: 0, data: { data, last_page: Math.ceil(rows.length / per_page) } };
      },
    });
    return { pager, marks: useMarks(pager) };
  });
  const marked = () => [...result.current.marks];
  await act(async () => result.current.marks.setValue([3, 2]));

  rows = rows.slice(1);
  await act(async () => result.current.pager.drop(1));
  await act(async () => result.current.pager.next());
  expect(pages).toEqual([1, 1]);
  expect(result.current.pager.rows).toEqual(rows.slice(0, 4));
  expect(marked()).toEqual([3, 2]);

  rows = rows.filter(({ id }) => id !== 3);
  await act(async () => void result.current.pager.refresh());
  expect(marked()).toEqual([2]);
  await act(async () => void result.current.pager.reload());
  expect(marked()).toEqual([]);
});
