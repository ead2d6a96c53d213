import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from '@/ui/theme';

export type Fact = [title: string, value: number | string | null | undefined];

/** What is known about a goods item, a row for each fact; "-" where it isn't known. */
export const FactCard = ({ facts }: { facts: Fact[] }) => (
  <View style={styles.card}>
    {facts.map(([title, value], index) => (
      <View key={title} style={[styles.row, index > 0 && styles.line]}>
        <Text style={styles.title}>{title}</Text>
        <Text numberOfLines={1} style={styles.value}>
          {value || '-'}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  row: {
    minHeight: scaleSizeW(88),
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: scaleSizeW(24),
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  title: { ...textStyles.value, flexShrink: 0 },
  value: { flexShrink: 1, color: colors.caption, fontSize: scaleSizeW(28) },
});
