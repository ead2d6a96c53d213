import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { FactRow } from '@/ui/text/FactRow';
import { colors } from '@/ui/theme';

export type Fact = [title: string, value: number | string | null | undefined];

/** What is known about a goods item, a row for each fact; "-" where it isn't known, for which the server also says 0. */
export const FactCard = ({ facts }: { facts: Fact[] }) => (
  <View style={styles.card}>
    {facts.map(([title, value], index) => (
      <FactRow
        key={title}
        label={title}
        value={String(value) === '0' ? undefined : value}
        style={index > 0 && styles.line}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: {
    paddingVertical: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
});
