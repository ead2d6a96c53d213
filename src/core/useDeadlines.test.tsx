/*
 * Plays one list through `useDeadlines` second by second, with `finish` settling the promise that
 * `onEnd` returned last.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useDeadlines } from './useDeadlines';

const seconds = (count: number) => act(async () => jest.advanceTimersByTime(count * 1000));

test('an end is told once, not while the last one is being handled, and again when the server does not confirm it', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-18T10:00:00') });
  const told: [key: unknown, second: number][] = [];
  let finish = () => {};
  const onEnd = (key: unknown) => {
    told.push([key, (Date.now() / 1000) % 3600]);
    return new Promise<void>((resolve) => (finish = resolve));
  };
  const list = [
    { key: 'a', at: '2026-03-18 10:00:05' },
    { key: 'b', at: '2026-03-18 10:00:05' },
    { key: 'c', at: null },
  ];
  await renderHook(() => useDeadlines(list, onEnd));
  await seconds(4);
  expect(told).toEqual([]);
  // Both ends come at second 5, but b has to wait until the call for a has settled.
  await seconds(3);
  expect(told).toEqual([['a', 5]]);
  await act(async () => finish());
  await seconds(1);
  await act(async () => finish());
  await seconds(6);
  expect(told.slice(1)).toEqual([['b', 8]]);
  // Without b, which would be due again at second 18, only a is left to repeat: 10 seconds after
  // its first call, then 60 after its second.
  list.splice(1, 1);
  await seconds(1);
  await act(async () => finish());
  await seconds(59);
  expect(told.slice(2)).toEqual([['a', 15]]);
  await seconds(1);
  expect(told.slice(3)).toEqual([['a', 75]]);
  jest.useRealTimers();
});
