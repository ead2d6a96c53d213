import { act, renderHook } from '@testing-library/react-native';
import { useResendPause } from './useResendPause';

afterEach(() => jest.useRealTimers());

test('the time spent in another app counts, and the pause can begin again, but only for its number', async () => {
  jest.useFakeTimers();
  const { result, rerender } = await renderHook((number: string) => useResendPause(number), { initialProps: '1' });
  const leftAfter = async (secondsAway: number) => {
    jest.setSystemTime(Date.now() + secondsAway * 1000);
    await act(async () => jest.advanceTimersByTime(1000));
    return result.current.left;
  };
  await act(async () => result.current.start());
  expect([await leftAfter(30), await leftAfter(100)]).toEqual([29, 0]);
  await act(async () => result.current.start());
  expect(await leftAfter(0)).toBe(59);

  // A code sent to a mistyped number doesn't hold up the one for the right number.
  await rerender('2');
  expect(result.current).toMatchObject({ left: 0, isSent: false });
  await rerender('1');
  expect(result.current.left).toBe(59);
  expect(await leftAfter(-3600)).toBe(0);
});
