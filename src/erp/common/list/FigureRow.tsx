import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from '@/ui/theme';

type Figure = [label: string, value: number | string | undefined, isAlarming?: boolean];

/** Figures on a card, side by side, each over its label; a missing one is 0. */
export const FigureRow = ({ figures }: { figures: Figure[] }) => (
  <View style={styles.row}>
    {figures.map(([label, value, isAlarming]) => (
      <View key={label} style={styles.cell}>
        <Text numberOfLines={1} style={[textStyles.title, isAlarming && styles.red]}>
          {value ?? 0}
        </Text>
        <Text style={textStyles.caption}>{label}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingVertical: scaleSizeW(16),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.page,
  },
  cell: { flex: 1, alignItems: 'center', gap: scaleSizeW(4) },
  red: { color: colors.danger },
});
