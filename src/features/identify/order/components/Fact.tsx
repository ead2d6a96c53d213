/*
 * Draws a label on the left and its value on the right, with the space to the next line included.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors } from '@/ui/theme';

/** One line of what is known about an order, below its item. */
export const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.fact}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

/**
 * Just the value may shrink, so a long one wraps, aligned right, while the label keeps its width.
 */
const styles = StyleSheet.create({
  fact: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: scaleSizeW(24),
    paddingBottom: scaleSizeW(28),
    paddingHorizontal: scaleSizeW(24),
  },
  label: { color: colors.caption, fontSize: scaleSizeW(26) },
  value: { flexShrink: 1, color: colors.text, fontSize: scaleSizeW(26), textAlign: 'right' },
});
