/*
 * Sets a title and its value at the two ends of an underlined row. The dash replaces every falsy
 * value, the number 0 included, so a caller that wants a zero to be seen has to pass it as text.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';

/** A fact about a goods item; "-" where it isn't known. */
export const DataCell = ({ title, value }: { title: string; value?: number | string | null }) => (
  <View style={styles.row}>
    <Text style={styles.title}>{title}</Text>
    <Text numberOfLines={1} style={styles.value}>
      {value || '-'}
    </Text>
  </View>
);

/**
 * Only value may shrink, so a long one is cut to its single line while the title keeps its width.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: scaleSizeW(88),
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: scaleSizeW(24),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#E2E4EA',
  },
  title: { color: '#111A34', fontSize: scaleSizeW(28) },
  value: { flexShrink: 1, color: '#858B9C', fontSize: scaleSizeW(28) },
});
