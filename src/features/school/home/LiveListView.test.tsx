/*
 * Runs the list under a tab that reports itself unfocused, so the store can only change through
 * the list's own timeout.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { useStore } from '@/store/store';
import { LiveListView } from './LiveListView';

afterEach(() => jest.useRealTimers());

test('under another tab, the tab bar still hears when a broadcast begins and ends', async () => {
  // Comes before `Date.now()` below, so that the list's times and the timers share one clock.
  jest.useFakeTimers();
  const covered = { isFocused: () => false, addListener: () => () => undefined };
  const list = [{ id: 1, type: 1, begintime: Date.now() + 10_000, endtime: Date.now() + 30_000 }];
  await render(
    <NavigationContext value={covered as never}>
      <LiveListView list={list} jmp={jest.fn()} moreAction={jest.fn()} />
    </NavigationContext>,
  );
  const isPlayingAfter = async (seconds: number) => {
    await act(async () => jest.advanceTimersByTime(seconds * 1000));
    return useStore.getState().isPlayingLive;
  };
  // The steps add up to 9, 11 and 31 seconds, around a broadcast from 10 to 30.
  expect([await isPlayingAfter(9), await isPlayingAfter(2), await isPlayingAfter(20)]).toEqual([false, true, false]);
});
