/*
 * Takes one state record through merging, replacing and resetting, using the setters of the first
 * drawing throughout.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useSetState } from './useSetState';

test('a state record merges, ignores nothing given, and goes back to its start', async () => {
  const { result } = await renderHook(() => useSetState<{ brand?: string; page: number }>({ page: 1 }));
  const state = () => result.current[0];
  const [, merge, reset, replace] = result.current;
  await act(() => merge({ brand: 'A' }));
  await act(() => merge(({ page }) => ({ page: page + 1 })));
  expect(state()).toEqual({ brand: 'A', page: 2 });
  // An empty patch must hand back the same object, not an equal copy, so that React sees no
  // change.
  const same = state();
  await act(() => merge(undefined));
  expect(state()).toBe(same);
  await act(() => replace({ page: 5 }));
  expect(state()).toEqual({ page: 5 });
  await act(() => reset());
  expect(state()).toEqual({ page: 1 });
  // The merging setter keeps its identity, so it can stand in dependency lists.
  expect(result.current[1]).toBe(merge);
});
