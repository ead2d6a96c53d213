/*
 * Draws a ring in two layers, a full grey circle and a coloured one over it whose dash is shifted
 * to show only the reached share. Both circles take the same measures, so they cover each other
 * exactly.
 */
import { type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Defs, LinearGradient, Stop, Svg } from '../image/svg';
import { colors } from '../theme';

interface CircleProgressProps {
  /** The coloured share of the ring: 0 to 1. */
  progress: number;
  /** In points. */
  customeSvgSize?: number;
  customeStrokeWidth?: number;
  /**
   * Each `stop` is also the React key, so two entries need different offsets.
   */
  linearGradientColors?: { stop: string; color: string }[];
  innerBgColor?: string;
  /** In the middle of the ring. */
  children?: ReactNode;
}

/** A ring that fills clockwise from the top. */
export function CircleProgress({
  progress,
  customeSvgSize = 200,
  customeStrokeWidth = 10,
  linearGradientColors = [{ stop: '100%', color: colors.accent }],
  innerBgColor = 'none',
  children,
}: CircleProgressProps) {
  // An id per instance keeps several rings on one screen from taking each other's gradient.
  const gradient = useId();
  // The outer edge of the stroke lies at half of `customeSvgSize`, which leaves 3 points free on
  // each side.
  const side = customeSvgSize + 6;
  const middle = side / 2;
  const radius = (customeSvgSize - customeStrokeWidth) / 2;
  // One dash is as long as the whole ring, and the offset hides the rest. With the default sizes
  // the radius is 95 and the length about 597; at 0.25 the offset is about 448, so about 149 stay
  // visible.
  const length = 2 * Math.PI * radius;
  const circle = { cx: middle, cy: middle, r: radius, fill: innerBgColor, strokeWidth: customeStrokeWidth };
  return (
    <View>
      <Svg width={side} height={side}>
        <Defs>
          <LinearGradient id={gradient} x1="100%" y1="100%" x2="0%" y2="0%">
            {linearGradientColors.map(({ stop, color }) => (
              <Stop key={stop} offset={stop} stopColor={color} />
            ))}
          </LinearGradient>
        </Defs>
        <Circle {...circle} stroke="#D1D1D1" />
        <Circle
          {...circle}
          stroke={`url(#${gradient})`}
          strokeLinecap="round"
          strokeDasharray={`${length} ${length}`}
          strokeDashoffset={length * (1 - progress)}
          transform={`rotate(-90 ${middle} ${middle})`}
        />
      </Svg>
      <View style={[styles.inner, { width: customeSvgSize, height: customeSvgSize }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  inner: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
});
