/*
 * Draws label and figure pairs as columns of equal width, with a thin line between neighbours. The
 * label is also the React key, so labels in one strip must differ. A long figure is cut to one
 * line and doesn't make the strip taller.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from '@/ui/theme';

/** Figures over a list, side by side, each under its label; `false` leaves a cell out. */
export const CountStrip = ({ cells }: { cells: ([label: string, figure: string] | false)[] }) => (
  <View style={styles.strip}>
    {cells.map(
      (cell, index) =>
        cell && (
          <View key={cell[0]} accessible style={[styles.cell, index > 0 && styles.separated]}>
            <Text style={textStyles.caption}>{cell[0]}</Text>
            <Text numberOfLines={1} style={textStyles.title}>
              {cell[1]}
            </Text>
          </View>
        ),
    )}
  </View>
);

/**
 * `flex: 1` shares the width evenly however many cells are drawn. The hairline is the thinnest
 * line the platform can show.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', paddingVertical: scaleSizeW(12), backgroundColor: colors.card },
  cell: { flex: 1, alignItems: 'center', gap: scaleSizeW(6) },
  separated: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: colors.line },
});
