/*
 * Shows one page at a time on a track whose offset is minus the place times the page length, and
 * turns pages by drag, by flick or by a timer. While looping, the place is a counter without
 * bounds; it is wrapped into the list only to pick a page, a dot or the index for the caller. A
 * turn starts the glide and then stores the new place, which renders that place's neighbours and
 * restarts the timer.
 */
import { Children, type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import {
  Animated,
  Easing,
  PanResponder,
  type PanResponderGestureState,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useInFront } from '@/core/navigation/useInFront';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '../motion';
import { colors } from '../theme';
import { touchAction } from '../touchAction';
import { useLatest } from '../useLatest';

interface SwiperViewProps {
  /** The pages. */
  children: ReactNode;
  loop?: boolean;
  autoplay?: boolean;
  /** In seconds. */
  autoplayTimeout?: number;
  /** False: the pages follow one another upwards. */
  horizontal?: boolean;
  /** In points; left out, the carousel fills its place. */
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
  showsPagination?: boolean;
  paginationStyle?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
  dotColor?: string;
  activeDotColor?: string;
  onIndexChanged?: (index: number) => void;
  /** Accepted for callers that set them; only the pages beside the current one exist anyway. */
  removeClippedSubviews?: boolean;
  hasNoOffset?: boolean;
}

/** A pull of this share of a page, or a quick one, turns it. */
const enough = 0.25;
/**
 * In points per millisecond, the unit of the gesture's `vx` and `vy`.
 */
const quick = 0.3;

/**
 * The remainder keeps the sign of `place`, so the count is added before a second one: place -1 of
 * 3 gives -1, then 2, the last page. The count must not be 0, or the result is NaN.
 */
const wrap = (place: number, count: number) => ((place % count) + count) % count;

/** Pages to swipe through with a finger or a mouse. */
export function SwiperView(props: SwiperViewProps) {
  const {
    width = 0,
    height = 0,
    horizontal = true,
    autoplay = false,
    autoplayTimeout = 2.5,
    showsPagination = true,
  } = props;
  const pages = Children.toArray(props.children);
  const count = pages.length;
  // A single page never loops; it would otherwise be drawn three times, as its own neighbour on
  // both sides.
  const loops = Boolean(props.loop) && count > 1;

  const [size, setSize] = useState({ width, height });
  const length = horizontal ? size.width : size.height;

  // Places go on counting where a loop begins anew, so nothing has to jump. A shorter list keeps a place inside.
  const [{ place, of }, setPlace] = useState({ place: 0, of: count });
  // Setting state while rendering makes React render again at once, and storing `of` ends the
  // repetition. Place 5 of three pages wraps to 2 and is cut to 1 when two pages remain; an empty
  // list gives 0. `onIndexChanged` isn't told.
  if (of !== count) setPlace({ place: Math.max(0, Math.min(wrap(place, Math.max(1, of)), count - 1)), of: count });
  const offset = useMotion(0);
  const latest = useLatest({ place, length });

  // biome-ignore lint/correctness/useExhaustiveDependencies: turning pages moves them there itself.
  useLayoutEffect(() => offset.setValue(-latest.current.place * length), [length, of]);

  // A step of 0 still glides, which brings a half-pulled page back, but only a real change is
  // stored and reported. Without a loop the ends hold: from place 2 of three pages, a step of 1
  // stays at 2.
  const turn = (step: number) => {
    const next = loops ? place + step : Math.max(0, Math.min(place + step, count - 1));
    glide(offset, -next * length, 300, Easing.out(Easing.cubic)).start();
    if (next === place) return;
    setPlace({ place: next, of: count });
    props.onIndexChanged?.(wrap(next, count));
  };

  const [isHeld, setIsHeld] = useState(false);
  const hand = useLatest({
    // Up to 6 points of movement, or a pull mostly across the axis, isn't claimed, so presses on a
    // page and scrolling in the other direction still work.
    takes: ({ dx, dy }: PanResponderGestureState) => {
      const [along, across] = horizontal ? [dx, dy] : [dy, dx];
      return count > 1 && Math.abs(along) > 6 && Math.abs(along) > Math.abs(across);
    },
    move: (start: number, { dx, dy }: PanResponderGestureState) => {
      const pulled = start + (horizontal ? dx : dy);
      // Without a loop, a pull past either end moves the track by a third: on the first of three
      // 300-point pages, 90 points give an inside of 0 and an offset of 30. The far limit there is
      // -600.
      const inside = loops ? pulled : Math.max((1 - count) * length, Math.min(pulled, 0));
      offset.setValue(inside + (pulled - inside) / 3);
    },
    release: (start: number, { dx, dy, vx, vy }: PanResponderGestureState) => {
      const [distance, speed] = horizontal ? [dx, vx] : [dy, vy];
      // The distance from the current page's resting offset, including what was left of an
      // interrupted glide. At place 1 with 300-point pages, a start of -300 and a pull of -90 give
      // -90; that is beyond 75, so the step is +1.
      const pulled = start + distance + place * length;
      setIsHeld(false);
      // A flick turns the page, or keeps it when it goes back.
      const turns = Math.abs(speed) > quick ? speed * pulled > 0 : Math.abs(pulled) > length * enough;
      turn(turns ? -Math.sign(pulled) : 0);
    },
  });
  // Created once, so a render in the middle of a drag neither replaces the handlers nor loses
  // `start`. What depends on the present place, size or props is therefore read through
  // `hand.current` and `latest.current`.
  const [responder] = useState(() => {
    let start = 0;
    const release = (_: unknown, gesture: PanResponderGestureState) => hand.current.release(start, gesture);
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, gesture) => hand.current.takes(gesture),
      onPanResponderGrant: () => {
        // A phone tells a moment later where a page stands that is still turning.
        start = -latest.current.place * latest.current.length;
        offset.stopAnimation((value) => {
          start = value;
        });
        // Holding a page stops the automatic turning; letting go starts the timer anew with its
        // full time.
        setIsHeld(true);
      },
      onPanResponderMove: (_, gesture) => hand.current.move(start, gesture),
      // A surrounding scroller that asks for the gesture is refused. If it is taken away
      // regardless, the page settles as after a release.
      onPanResponderTerminationRequest: () => false,
      onPanResponderRelease: release,
      onPanResponderTerminate: release,
    });
  });

  // Without a loop, the step after the last page is minus the place, which leads back to the
  // first.
  const turnByItself = useEffectEvent(() => turn(loops || place < count - 1 ? 1 : -place));
  // The hook stands first so that it runs on every render, whatever the other conditions are.
  const plays = useInFront() && autoplay && count > 1 && !isHeld;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page stays its full time.
  useEffect(() => {
    if (!plays) return;
    const timer = setTimeout(() => turnByItself(), autoplayTimeout * 1000);
    return () => clearTimeout(timer);
  }, [plays, place, autoplayTimeout]);

  // Only the current page and its direct neighbours are rendered. When looping, place 0 of three
  // gives -1, 0 and 1, which show the pages 2, 0 and 1. The places serve as keys, so a page keeps
  // its view while it is turned.
  const near = loops
    ? [place - 1, place, place + 1]
    : pages.map((_, index) => index).filter((one) => Math.abs(one - place) < 2);
  return (
    <View
      style={[
        styles.frame,
        touchAction(horizontal ? 'pan-y' : 'pan-x'),
        width > 0 && { width },
        height > 0 ? { height } : styles.filling,
        props.style,
      ]}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
      {...responder.panHandlers}
    >
      <Animated.View
        style={[styles.track, { transform: [horizontal ? { translateX: offset } : { translateY: offset }] }]}
      >
        {near.map((one) => (
          <View
            key={one}
            aria-hidden={one !== place}
            style={[styles.page, size, horizontal ? { left: one * length } : { top: one * length }]}
          >
            {pages[wrap(one, count)]}
          </View>
        ))}
      </Animated.View>
      {showsPagination && count > 1 && (
        <Dots {...props} horizontal={horizontal} count={count} index={wrap(place, count)} />
      )}
    </View>
  );
}

function Dots({ count, index, horizontal, ...look }: SwiperViewProps & { count: number; index: number }) {
  const { dotColor = 'rgba(0,0,0,0.2)', activeDotColor = colors.accent } = look;
  return (
    <View pointerEvents="none" style={[horizontal ? styles.dots : styles.dotsAside, look.paginationStyle]}>
      {Array.from({ length: count }, (_, one) => (
        <View
          key={one}
          style={[
            styles.dot,
            { backgroundColor: one === index ? activeDotColor : dotColor },
            look.dotStyle,
            one === index && look.activeDotStyle,
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', userSelect: 'none' },
  filling: { flex: 1 },
  track: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  page: { position: 'absolute', top: 0, left: 0 },
  dots: {
    position: 'absolute',
    right: 0,
    bottom: scaleSizeW(20),
    left: 0,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  dotsAside: { position: 'absolute', top: 0, right: scaleSizeW(20), bottom: 0, justifyContent: 'center' },
  dot: { width: scaleSizeW(12), height: scaleSizeW(12), margin: scaleSizeW(6), borderRadius: scaleSizeW(6) },
});
