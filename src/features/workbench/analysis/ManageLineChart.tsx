/*
 * Draws one trend as an SVG line with a pale area under it, over dashed lines at round values.
 * Values in fen become yuan first; ticksOf then picks the scale, and its first and last ticks fix
 * the range that y maps onto the height. Tick texts, dashed lines and both paths share that scale,
 * so a change to ticksOf moves them together.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Line, Path } from 'react-native-svg';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { CommonStyles } from '@/ui/styles';
import { colors } from '@/ui/theme';
import type { TrendPoint } from '../types';
import type { Unit } from './subjects';

const width = scaleSizeW(550);
export const chartHeight = scaleSizeW(280);
/** Keeps the line inside at the top and the bottom. */
const edge = scaleSizeW(14);

/** Round values from below the least to above the most, with 0 among them; the highest first. */
function ticksOf(values: number[]) {
  // Counting 0 and 1 in keeps most above least, so an empty or all-zero range still gets the ticks
  // 1 and 0 and y never divides by zero.
  const [least, most] = [Math.min(0, ...values), Math.max(1, ...values)];
  // Aims at about four steps and never goes below 1, so the ticks stay whole numbers.
  const rough = Math.max(1, (most - least) / 4);
  const power = 10 ** Math.floor(Math.log10(rough));
  // Rounds up to 1, 2, 5 or 10 times a power of ten. For values from 0 to 730, rough is 182.5 and
  // power 100, so step is 200 and the ticks run 800, 600, 400, 200, 0.
  const step = ([1, 2, 5].find((factor) => factor * power >= rough) ?? 10) * power;
  const [top, bottom] = [Math.ceil(most / step), Math.floor(least / step)];
  return Array.from({ length: top - bottom + 1 }, (_, place) => (top - place) * step);
}

/**
 * Shortens from 10,000 up in either direction: 12000 becomes 1.2万.
 */
const tickText = (value: number, unit: Unit) =>
  unit === 'percent' ? `${value}%` : Math.abs(value) >= 10_000 ? `${value / 10_000}万` : formatPrice(value);

/** How a figure went over the days of a range. */
export function ManageLineChart({ data, unit }: { data: TrendPoint[]; unit: Unit }) {
  // A value that comes out null or NaN is drawn as 0.
  const values = data.map(({ value }) => (unit === 'fen' ? fenToYuan(value) : value) || 0);
  const ticks = ticksOf(values);
  const [top = 1, bottom = 0] = [ticks[0], ticks.at(-1)];
  // SVG heights grow downwards: the top tick lands at edge, the bottom one at chartHeight - edge.
  const y = (value: number) => edge + ((top - value) / (top - bottom)) * (chartHeight - 2 * edge);
  // One value is doubled into a flat line across the chart; alone it would give 0 / 0 as its
  // place.
  const points = values.length === 1 ? [...values, ...values] : values;
  const line = `M${points.map((value, place) => `${(place / (points.length - 1)) * width} ${y(value)}`).join('L')}`;
  // First, middle and last day: 0, 14 and 29 of 30. The Set drops repeats, so a single day is
  // named once.
  const named = new Set([0, Math.floor((data.length - 1) / 2), data.length - 1]);

  return (
    <View style={CommonStyles.row}>
      <View style={styles.ticks}>
        {ticks.map((tick) => (
          <Text key={tick} numberOfLines={1} style={styles.label}>
            {tickText(tick, unit)}
          </Text>
        ))}
      </View>
      <View>
        <Svg width={width} height={chartHeight}>
          {ticks.map((tick) => (
            <Line key={tick} x1={0} x2={width} y1={y(tick)} y2={y(tick)} stroke={colors.line} strokeDasharray="3 3" />
          ))}
          <Path d={`${line}V${y(0)}H0Z`} fill={colors.accent} fillOpacity={0.1} />
          <Path d={line} fill="none" stroke={colors.accent} strokeWidth={2} strokeLinejoin="round" />
        </Svg>
        <View style={styles.days}>
          {[...named].map((place) => (
            <Text key={place} style={styles.label}>
              {data[place]?.label}
            </Text>
          ))}
        </View>
      </View>
    </View>
  );
}

/**
 * A label's line is 2 * edge high, so with space-between the middle of the first label lies at
 * edge and that of the last at chartHeight - edge, level with the dashed lines. Changing one
 * without the other breaks this.
 */
const styles = StyleSheet.create({
  ticks: { flex: 1, height: chartHeight, justifyContent: 'space-between' },
  days: { flexDirection: 'row', justifyContent: 'space-between' },
  label: { color: colors.caption, fontSize: scaleSizeW(22), lineHeight: 2 * edge },
});
