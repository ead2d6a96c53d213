import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { CountDown, type CountdownRef } from './Countdown';

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

test('a countdown runs, stands while it is paused, and expires', async () => {
  jest.useFakeTimers();
  const ref = createRef<CountdownRef>();
  await render(<CountDown ref={ref} value={3_720_000} format="mm:ss" />);
  await pass(2);
  await act(async () => ref.current?.pause());
  await pass(30);
  expect(screen.getByText('61:58')).toBeOnTheScreen();
  await act(async () => ref.current?.start());
  await pass(3718);
  expect(screen.getByText('已失效')).toBeOnTheScreen();
});
