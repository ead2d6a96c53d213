/*
 * Draws one row per step, with a rail at the left and the time and text at the right. The rail is
 * a circle between two dotted halves, and neighbouring halves join into one line. An empty list
 * draws nothing.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { colors, textStyles } from '@/ui/theme';
import type { TraceRow } from './types';

/** The steps of a parcel along a dotted line; the first one is where it is now. */
export const ExpressTrace = ({ rows }: { rows: TraceRow[] }) =>
  rows.map((row, index) => (
    <ExpressUi key={index} row={row} isFirst={index === 0} isLast={index === rows.length - 1} />
  ));

/**
 * The first row hides its upper half and the last its lower one; a single row hides both. A hidden
 * half still takes its space, which keeps the circle in the middle of the row.
 */
const ExpressUi = ({ row, isFirst, isLast }: { row: TraceRow; isFirst: boolean; isLast: boolean }) => (
  <View style={styles.row}>
    <View style={styles.rail}>
      <Dots isHidden={isFirst} />
      <View style={isFirst ? styles.current : styles.dot}>
        {isFirst && <Icon name="truck" size={30} color={colors.inverse} />}
      </View>
      <Dots isHidden={isLast} />
    </View>
    <View style={styles.texts}>
      <Text numberOfLines={1} style={textStyles.caption}>
        {row.time}
      </Text>
      <Text numberOfLines={2} style={[styles.context, isFirst && styles.latest]}>
        {row.context}
      </Text>
    </View>
  </View>
);

// iOS draws no dotted border on one side alone.
const Dots = ({ isHidden }: { isHidden: boolean }) => (
  <View style={styles.half}>{!isHidden && [0, 1, 2, 3].map((at) => <View key={at} style={styles.speck} />)}</View>
);

/**
 * Half the side as radius makes it round: 52 gives a radius of 26. It must stand above `styles`,
 * which calls it while the module loads.
 */
const circle = (side: number) => ({
  width: scaleSizeW(side),
  height: scaleSizeW(side),
  borderRadius: scaleSizeW(side / 2),
});

/**
 * `rail` is as wide as the `current` circle, so the texts of all rows start at the same edge.
 */
const styles = StyleSheet.create({
  row: { minHeight: scaleSizeW(124), flexDirection: 'row', gap: scaleSizeW(20) },
  rail: { width: scaleSizeW(52), alignItems: 'center' },
  half: { flex: 1, justifyContent: 'space-around' },
  speck: { ...circle(4), backgroundColor: colors.hint },
  dot: { ...circle(12), backgroundColor: colors.hint },
  current: { ...circle(52), alignItems: 'center', justifyContent: 'center', backgroundColor: colors.accent },
  texts: { flex: 1, justifyContent: 'center', gap: scaleSizeW(2), paddingVertical: scaleSizeW(8) },
  context: { color: colors.body, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(34) },
  latest: { color: colors.text, fontWeight: '600' },
});
