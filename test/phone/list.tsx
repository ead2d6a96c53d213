import { act } from '@testing-library/react-native';
import { Children, type ComponentClass, cloneElement, type ReactElement } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform, type ScrollViewProps } from 'react-native';
import { listAround, scrolledTo } from '../scroll';

const preset: { default: ComponentClass<ScrollViewProps> } = jest.requireActual(
  '@react-native/jest-preset/jest/mocks/ScrollView',
);

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

const firstKey = ({ children }: ScrollViewProps) => (Children.toArray(children)[0] as ReactElement | undefined)?.key;

const shown = new Set<ScrollView>();

/** A phone's scroll view: it moves in `passFrames`, and whoever sends it somewhere last has it. */
export default class ScrollView extends preset.default {
  y = 0;
  /** Where it will be in the next frames. */
  way: number[] = [];
  isHeld = false;
  /** The next frame comes as soon as this one is drawn, before any effect. */
  isHasty = false;

  componentDidMount() {
    shown.add(this);
  }

  componentWillUnmount() {
    shown.delete(this);
  }

  go(y: number) {
    const steps = Math.ceil(Math.abs(y - this.y) / 50);
    this.way = Array.from({ length: steps }, (_, step) => this.y + ((y - this.y) * (step + 1)) / steps);
  }

  scrollTo({ y = 0, animated = true }) {
    this.go(y);
    if (animated || y === this.y) return;
    this.y = y;
    this.way = [y];
  }

  frame() {
    this.y = this.way.shift() ?? this.y;
    this.props.onScroll?.(scrolledTo(this.y) as ScrollEvent);
  }

  componentDidUpdate(before: ScrollViewProps) {
    const keeps = this.props.maintainVisibleContentPosition;
    // Android ends whatever moves a list that keeps its place when a row comes in at its start.
    if (Platform.OS === 'android' && keeps && firstKey(before) !== firstKey(this.props)) {
      if (this.y <= (keeps.autoscrollToTopThreshold ?? -1)) this.go(0);
      else this.way = [];
    }
    if (!this.isHasty || this.way.length === 0) return;
    this.isHasty = false;
    this.frame();
  }

  render() {
    return cloneElement(super.render() as ReactElement<{ view: ScrollView }>, { view: this });
  }
}

/** Lets everything that scrolls go on for so many frames. */
export async function passFrames(count = 60) {
  for (let frame = 0; frame < count; frame++) {
    await act(async () => {
      for (const view of shown) {
        view.isHasty = view.way.length > 0;
        if (view.isHasty) view.frame();
      }
      if ('clock' in setTimeout) await jest.advanceTimersByTimeAsync(16);
      else await new Promise((resolve) => setTimeout(resolve, 16));
    });
  }
}

type Inside = Parameters<typeof listAround>[0];

export const scrollerAround = (inside: Inside): ScrollView => listAround(inside, 'view').props.view;

/** A finger takes the list around a text to an offset, and stays there. On an iPhone no responder keeps it from that. */
export function drag(inside: Inside, y: number) {
  const view = scrollerAround(inside);
  if (view.props.scrollEnabled === false) return;
  if (!view.isHeld) view.props.onScrollBeginDrag?.(scrolledTo(view.y) as ScrollEvent);
  view.isHeld = true;
  view.go(y);
}

/** A finger lets the list around a text go, which swings on to an offset. */
export function fling(inside: Inside, y: number) {
  drag(inside, y);
  const view = scrollerAround(inside);
  view.isHeld = false;
  view.props.onScrollEndDrag?.(scrolledTo(view.y) as ScrollEvent);
}
