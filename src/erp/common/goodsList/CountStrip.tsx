import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from '@/ui/theme';

interface CountStripProps {
  /** `false` leaves a cell out. */
  cells: ([label: string, figure: string, unit?: string] | false)[];
  /** What the figures are read from. Until it has come they are unknown, not 0. */
  counts: object | undefined;
}

/** Figures over a list, side by side, each under its label. */
export const CountStrip = ({ cells, counts }: CountStripProps) => (
  <View style={styles.strip}>
    {cells.map(
      (cell, index) =>
        cell && (
          <View key={cell[0]} accessible style={[styles.cell, index > 0 && styles.separated]}>
            <Text style={textStyles.caption}>{cell[0]}</Text>
            <Text numberOfLines={1} style={textStyles.title}>
              {counts ? cell[1] : '--'}
              {counts && cell[2] && <Text style={styles.unit}>{cell[2]}</Text>}
            </Text>
          </View>
        ),
    )}
  </View>
);

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', paddingVertical: scaleSizeW(12), backgroundColor: colors.card },
  cell: { flex: 1, alignItems: 'center', gap: scaleSizeW(6) },
  unit: { ...textStyles.caption, fontWeight: 'normal' },
  separated: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: colors.line },
});
