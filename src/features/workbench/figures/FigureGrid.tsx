/*
 * Lays out labelled figures in a wrapping grid, for DataCard among others. A label also serves as
 * key and testID, so it must be unique within one grid.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Amount } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from '@/ui/theme';

/**
 * `beside` is drawn right after the label, for instance an IntroMark. A null or undefined value
 * shows as '--', while 0 stays 0.
 */
type Figure = [label: string, value: Amount, beside?: ReactNode];

/** Figures under their names, `columns` to a row. */
export const FigureGrid = ({ figures, columns = 3 }: { figures: Figure[]; columns?: number }) => (
  <View style={styles.grid}>
    {figures.map(([label, value, beside]) => (
      <View key={label} testID={label} style={[styles.figure, { width: `${100 / columns}%` }]}>
        <View style={styles.name}>
          <Text style={textStyles.caption}>{label}</Text>
          {beside}
        </View>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.value, String(value ?? '').length > 8 && styles.long]}
        >
          {value ?? '--'}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * There is a gap between rows but none between columns: three widths of a third already fill the
 * row, and a column gap would push the last figure onto the next line. `long` applies from nine
 * characters: '1,234.56' keeps the full size, '12,345.67' gets the smaller one.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(24) },
  figure: { gap: scaleSizeW(6) },
  name: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6) },
  value: { color: colors.text, fontSize: scaleSizeW(36), lineHeight: scaleSizeW(48), fontWeight: 'bold' },
  // With larger text a phone makes longer ones fit by itself, a browser doesn't.
  long: { fontSize: scaleSizeW(28) },
});
