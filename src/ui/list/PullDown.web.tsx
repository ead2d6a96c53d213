import { type ComponentRef, type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Spinner } from '../Spinner';
import { colors } from '../theme';
import type { PullDownProps } from './PullDown';

export type { PullDownProps } from './PullDown';

/** In points: from `enough` on a pull refreshes, and below `tremble` it is only an unsteady hand. */
const enough = 56;
const most = 88;
const tremble = 8;
/** The list follows at half the speed. */
const follow = (distance: number) => Math.min(most, Math.max(0, distance - tremble) * 0.5);

/** A wheel that pauses this long, in milliseconds, begins a new pull. */
const wheelPause = 250;

/**
 * The browser has no such control of its own. The scroll view puts itself in as `children`; a finger, a held mouse
 * button or a wheel turned further up at the top pulls it down.
 */
export function PullDown({
  refreshing,
  onRefresh,
  style,
  children,
}: PullDownProps & { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const frame = useRef<ComponentRef<typeof View>>(null);
  const [pulled, setPulled] = useState(0);

  const release = useEffectEvent((distance: number) => {
    setPulled(0);
    if (distance >= enough && !refreshing) onRefresh();
  });
  useEffect(() => {
    const scroller = (frame.current as unknown as HTMLElement).firstElementChild as HTMLElement;
    return watchPulls(scroller, setPulled, release);
  }, []);

  const height = refreshing ? enough : pulled;
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {children}
      {height > 0 && (
        <View pointerEvents="none" style={[styles.mark, { height, opacity: Math.min(1, height / enough) }]}>
          <View style={styles.disc}>
            <Spinner size={40} color={colors.accent} />
          </View>
        </View>
      )}
    </View>
  );
}

function watchPulls(scroller: HTMLElement, pull: (distance: number) => void, release: (distance: number) => void) {
  const ends = new AbortController();
  const on = <K extends keyof HTMLElementEventMap>(
    target: HTMLElement | Window,
    name: K,
    listener: (event: HTMLElementEventMap[K]) => void,
    options?: AddEventListenerOptions,
  ) => target.addEventListener(name, listener as EventListener, { ...options, signal: ends.signal });

  // Otherwise the browser would reload the page, or scroll what lies around the list.
  scroller.style.overscrollBehaviorY = 'contain';

  let start: { x: number; y: number } | undefined;
  let distance = 0;
  const begin = ({ clientX: x, clientY: y }: Touch | MouseEvent) => {
    start = scroller.scrollTop <= 0 ? { x, y } : undefined;
  };
  const move = ({ clientX, clientY }: Touch | MouseEvent) => {
    if (!start) return false;
    const down = clientY - start.y;
    // A swipe through a carousel at the top of the list also moves a little down.
    if (distance === 0 && Math.abs(clientX - start.x) > Math.max(down, tremble)) {
      start = undefined;
      return false;
    }
    distance = follow(down);
    pull(distance);
    return distance > 0;
  };
  const end = () => {
    if (!start) return;
    start = undefined;
    release(distance);
    distance = 0;
  };

  on(scroller, 'touchstart', ({ touches }) => begin(touches[0] as Touch), { passive: true });
  on(scroller, 'touchmove', (event) => move(event.touches[0] as Touch) && event.preventDefault(), { passive: false });
  on(scroller, 'touchend', end);
  on(scroller, 'touchcancel', end);

  on(scroller, 'mousedown', (event) => event.button === 0 && begin(event));
  on(window, 'mousemove', (event) => {
    if (move(event)) getSelection()?.removeAllRanges();
  });
  on(window, 'mouseup', () => {
    // A click at the end of a pull isn't meant for the row under the mouse.
    if (distance > 0)
      window.addEventListener('click', (event) => event.stopPropagation(), { capture: true, once: true });
    end();
  });

  let turned = 0;
  let isPull = false;
  let pause: ReturnType<typeof setTimeout> | undefined;
  on(
    scroller,
    'wheel',
    ({ deltaY }) => {
      // A wheel that was turned further down in the list, and still is, only scrolls to the top.
      if (pause === undefined) isPull = scroller.scrollTop <= 0 && deltaY < 0;
      clearTimeout(pause);
      pause = setTimeout(() => {
        pause = undefined;
        if (isPull) release(follow(turned));
        turned = 0;
      }, wheelPause);
      if (!isPull) return;
      turned = Math.max(0, turned - deltaY);
      pull(follow(turned));
    },
    { passive: true },
  );
  return () => {
    clearTimeout(pause);
    ends.abort();
  };
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  mark: { position: 'absolute', top: 0, right: 0, left: 0, alignItems: 'center', justifyContent: 'flex-end' },
  disc: {
    padding: 8,
    borderRadius: 20,
    backgroundColor: colors.card,
    boxShadow: '0 2px 8px rgba(17, 26, 52, 0.16)',
  },
});
