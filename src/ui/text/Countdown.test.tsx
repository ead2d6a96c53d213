/*
 * Drives the countdown with fake timers, which move the clock along with the intervals. One case
 * steers it through its ref, the other through a hand-made navigation object that reports the
 * screen as covered and back.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { type ContextType, createRef } from 'react';
import { CountDown, type CountdownRef } from './Countdown';

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

test('a countdown runs, stands while it is paused, and expires', async () => {
  jest.useFakeTimers();
  const ref = createRef<CountdownRef>();
  await render(<CountDown ref={ref} value={3_720_000} format="mm:ss" />);
  await pass(2);
  await act(async () => ref.current?.pause());
  await pass(30);
  // 3,720,000 ms are 62 minutes: the two running seconds count, the 30 paused ones don't. That
  // leaves 3718 seconds for the last stretch.
  expect(screen.getByText('61:58')).toBeOnTheScreen();
  await act(async () => ref.current?.start());
  await pass(3718);
  expect(screen.getByText('已失效')).toBeOnTheScreen();
});

test('it rests while its screen is covered, and catches up at once', async () => {
  jest.useFakeTimers();
  let last = 'focus';
  const listeners = new Set<[string, () => void]>();
  const navigation = {
    isFocused: () => last === 'focus',
    addListener(...entry: [string, () => void]) {
      listeners.add(entry);
      return () => listeners.delete(entry);
    },
  } as unknown as ContextType<typeof NavigationContext>;
  const tell = (event: string) =>
    act(async () => {
      last = event;
      // Goes through a copy, as listeners may come and go while they are called.
      for (const [name, listener] of [...listeners]) if (name === event) listener();
    });
  await render(
    <NavigationContext value={navigation}>
      <CountDown value={60_000} format="mm:ss" />
    </NavigationContext>,
  );
  await tell('blur');
  await pass(20);
  expect(screen.getByText('01:00')).toBeOnTheScreen();
  await tell('focus');
  // No further time passes after the focus, so the text must not wait for a tick.
  expect(screen.getByText('00:40')).toBeOnTheScreen();
});
