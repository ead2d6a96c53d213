/*
 * Counts towards a fixed end time on the clock instead of subtracting ticks, so time without a
 * timer still counts. `endsAt` is set while the countdown runs and undefined while it stands;
 * `left` is what is shown and where a later start goes on. Ticks and the return to the screen both
 * go through `catchUp`, which reports the rest and ends the run at 0.
 */
import { type ReactNode, type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewProps } from 'react-native';
import { parseFormat, type TimeParts } from '@/core/format/time';
import { useComeBack } from '@/core/navigation/useComeBack';
import { useInFront } from '@/core/navigation/useInFront';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { colors, textStyles } from '../theme';

export interface CountdownRef {
  start: () => void;
  /** Sets the countdown to 0, without `onComplete`. */
  stop: () => void;
  pause: () => void;
  /**
   * Stands still at the full `value`, while `restart` runs on from there.
   */
  reset: () => void;
  restart: () => void;
}

interface CountdownProps extends Omit<ViewProps, 'children'> {
  ref?: Ref<CountdownRef>;
  /** In milliseconds, as `interval`. */
  value?: number;
  autostart?: boolean;
  interval?: number;
  format?: string | ((time: TimeParts) => string);
  children?: ReactNode | ((time: TimeParts) => ReactNode);
  onChange?: (time: TimeParts) => void;
  onComplete?: () => void;
  textStyle?: StyleProp<TextStyle>;
}

/**
 * Each part is what the larger ones leave over: 90,000,000 ms give 1 day and 1 hour, not 25 hours.
 */
export const timeParts = (total: number): TimeParts => ({
  total,
  days: Math.floor(total / 86_400_000),
  hours: Math.floor(total / 3_600_000) % 24,
  minutes: Math.floor(total / 60_000) % 60,
  seconds: Math.floor(total / 1000) % 60,
  milliseconds: total % 1000,
});

/** The time that is left of `value`, as a text. It rests while its screen is covered, and catches up when that is back. */
export function Countdown({
  ref,
  value = 0,
  autostart = true,
  interval = 1000,
  format = 'HH:mm:ss',
  children,
  onChange,
  onComplete,
  textStyle,
  ...view
}: CountdownProps) {
  const [left, setLeft] = useState(Math.max(0, value));
  // Read on mount only; a later `value` reaches just `reset` and `restart`.
  const [endsAt, setEndsAt] = useState(() => (autostart ? Date.now() + value : undefined));
  const hold = (at: number) => {
    setEndsAt(undefined);
    setLeft(Math.max(0, at));
  };
  useImperativeHandle(ref, () => ({
    // Starting twice keeps the running end time.
    start: () => setEndsAt(endsAt ?? Date.now() + left),
    stop: () => hold(0),
    // Keeps the exact rest, not the rounded one on display: 2.3 seconds into a minute, 57,700 ms
    // stay.
    pause: () => hold(endsAt ? endsAt - Date.now() : left),
    reset: () => hold(value),
    restart() {
      setLeft(value);
      setEndsAt(Date.now() + value);
    },
  }));

  function catchUp() {
    if (endsAt === undefined) return;
    // A timer is always a little late, which must not cost a whole step.
    const rest = Math.max(0, Math.round((endsAt - Date.now()) / interval) * interval);
    // With steps of 1000, a tick 20 ms late finds 58,980 left and still shows 59 seconds. Less
    // than half a step rounds to 0 and ends the run.
    setLeft(rest);
    onChange?.(timeParts(rest));
    if (rest > 0) return;
    // Stops the interval through the effect's cleanup and makes later calls return at once.
    setEndsAt(undefined);
    onComplete?.();
  }
  const tick = useEffectEvent(catchUp);
  const isInFront = useInFront();
  useComeBack(catchUp);
  useEffect(() => {
    if (endsAt === undefined || !isInFront) return;
    const timer = setInterval(() => tick(), interval);
    return () => clearInterval(timer);
  }, [endsAt, interval, isInFront]);

  const time = timeParts(left);
  // Children go before `format`, which is used only when they are null or undefined.
  const given = typeof children === 'function' ? children(time) : children;
  return (
    <View {...view}>
      <Text style={textStyle}>
        {given ?? (typeof format === 'function' ? format(time) : parseFormat(format, time))}
      </Text>
    </View>
  );
}

/** A `Countdown` that says "已失效" once the time is up. */
export function CountDown(props: Omit<CountdownProps, 'onComplete'>) {
  // Without a positive `value` the label shows from the start. Once expired, it stays so until it
  // is mounted anew.
  const [isExpired, setExpired] = useState((props.value ?? 0) <= 0);
  if (!isExpired) return <Countdown {...props} onComplete={() => setExpired(true)} />;
  return (
    <View style={styles.strip}>
      <Icon name="clock" size={24} color={colors.caption} />
      <Text style={[textStyles.caption, props.textStyle, styles.grey]}>已失效</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: scaleSizeW(8),
    paddingVertical: scaleSizeW(6),
    paddingHorizontal: scaleSizeW(16),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.field,
  },
  grey: { color: colors.caption },
});
