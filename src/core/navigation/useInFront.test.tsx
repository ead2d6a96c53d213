/*
 * Drives a clock and a carousel with fake timers and a hand-made navigation object, where `tell`
 * changes the focus without letting time pass and `countsAfter` lets time pass and returns the
 * ticks and turns so far.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { useEverySecond } from './useInFront';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function Clock({ onTick }: { onTick: () => void }) {
  useEverySecond(onTick);
  return null;
}

test('a clock and a carousel rest while their screen is covered; back in front, the clock catches up at once', async () => {
  let shown = 'focus';
  const listeners = new Set<[string, () => void]>();
  const navigation = {
    isFocused: () => shown === 'focus',
    addListener(...entry: [string, () => void]) {
      listeners.add(entry);
      return () => listeners.delete(entry);
    },
  };
  const tell = (event: string) =>
    act(async () => {
      // Has to change before the listeners run, since `useInFront` answers them by reading
      // `isFocused` again.
      shown = event;
      for (const [type, listener] of [...listeners]) if (type === event) listener();
    });
  const [ticked, turned] = [jest.fn(), jest.fn()];
  const countsAfter = async (seconds: number) => {
    await act(async () => jest.advanceTimersByTime(seconds * 1000));
    return [ticked.mock.calls.length, turned.mock.calls.length];
  };
  await render(
    <NavigationContext value={navigation as never}>
      <Clock onTick={ticked} />
      <SwiperView loop autoplay autoplayTimeout={2} width={300} height={100} onIndexChanged={turned}>
        <Text>一</Text>
        <Text>二</Text>
      </SwiperView>
    </NavigationContext>,
  );
  expect(await countsAfter(2)).toEqual([2, 1]);
  await tell('blur');
  expect(await countsAfter(60)).toEqual([2, 1]);
  await tell('focus');
  // No time passes here, so the third tick comes from the return itself. The carousel doesn't
  // catch up: its second turn needs the two seconds that follow, in which the clock ticks twice
  // more.
  expect(await countsAfter(0)).toEqual([3, 1]);
  expect(await countsAfter(2)).toEqual([5, 2]);
});
