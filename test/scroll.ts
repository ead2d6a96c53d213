import { act, fireEvent, type screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';

type Element = ReturnType<typeof screen.getByText>;

export function listAround(inside: Element, able = 'onScroll') {
  let list: Element | null = inside;
  while (list && !list.props[able]) list = list.parent;
  if (!list) throw new Error(`There is no list with ${able} around it.`);
  return list;
}

/** What a list of ten screens tells of its place. */
export const scrolledTo = (y: number) => ({
  nativeEvent: {
    contentOffset: { x: 0, y },
    contentSize: { width: 390, height: 8000 },
    layoutMeasurement: { width: 390, height: 800 },
  },
});

/** Scrolls the list around a row or a text, from wherever it is, down to its end. */
export async function scrollToEnd(inside: Element) {
  for (const y of [0, 7200]) await fireEvent.scroll(listAround(inside), scrolledTo(y));
}

/** Pulls the list around a row or a text down at its top. */
export async function pullDown(inside: Element) {
  const control: ReactElement<{ onRefresh: () => void }> = listAround(inside, 'refreshControl').props.refreshControl;
  await act(async () => control.props.onRefresh());
}
