import { fireEvent, type screen } from '@testing-library/react-native';

type Element = ReturnType<typeof screen.getByText>;

/** Scrolls the list around a row or a text, from wherever it is, down to its end. */
export async function scrollToEnd(inside: Element) {
  let list: Element | null = inside;
  while (list && !list.props.onScroll) list = list.parent;
  if (!list) throw new Error('There is no list around it.');
  const layoutMeasurement = { width: 390, height: 800 };
  const contentSize = { width: 390, height: 8000 };
  for (const y of [0, 7200]) {
    await fireEvent.scroll(list, { nativeEvent: { contentOffset: { x: 0, y }, contentSize, layoutMeasurement } });
  }
}
