/*
 * Lets a looping, self-turning carousel run on fake timers and checks which page is on screen
 * after each timeout. The same mounted view then gets fewer pages, so the place it has reached
 * carries over into the shorter lists.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SwiperView } from './SwiperView';

const seconds = (count: number) => act(async () => jest.advanceTimersByTime(count * 1000));
const draw = (pages: string[], onIndexChanged: (index: number) => void) => (
  <SwiperView loop autoplay autoplayTimeout={5} width={300} height={100} onIndexChanged={onIndexChanged}>
    {pages.map((page) => (
      <Text key={page}>{page}</Text>
    ))}
  </SwiperView>
);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a carousel turns by itself, in a circle, and stays inside a list that became shorter', async () => {
  const turned = jest.fn();
  const view = await render(draw(['一', '二', '三'], turned));
  expect(screen.getByText('一')).toBeOnTheScreen();
  for (const page of ['二', '三', '一', '二', '三']) {
    await seconds(5);
    expect(screen.getByText(page)).toBeOnTheScreen();
  }
  expect(turned.mock.calls.flat()).toEqual([1, 2, 0, 1, 2]);
  // Five turns have led to place 5, the third of three pages; with two pages left it is cut to the
  // second.
  await view.rerender(draw(['一', '二'], turned));
  expect(screen.getByText('二')).toBeOnTheScreen();
  await view.rerender(draw(['一'], turned));
  await seconds(20);
  expect(screen.getByText('一')).toBeOnTheScreen();
  expect(turned).toHaveBeenCalledTimes(5);
});
