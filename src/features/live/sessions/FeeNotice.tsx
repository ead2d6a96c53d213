/*
 * Shows the given text in a warning-coloured bar between an information icon and a chevron; a
 * press anywhere on it opens `LiveFeeIntroPage` with type 2, whatever the text says.
 */
import { StyleSheet, Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/** The bar that leads to the service fee of live sales. */
export function FeeNotice({ text }: { text: string }) {
  const page = usePage();
  return (
    <Touch style={styles.bar} onPress={() => skipPage(page, 'LiveFeeIntroPage', { type: 2 })}>
      <Icon name="info" size={28} color={colors.warning} />
      <Text style={styles.text}>{text}</Text>
      <Icon name="chevron-right" size={28} color={colors.warning} />
    </Touch>
  );
}

/**
 * A minimum height lets the bar grow when the text wraps, and `flex: 1` on the text keeps the
 * chevron at the right edge.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: scaleSizeW(68),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.warningSoft,
  },
  text: { flex: 1, color: colors.warning, fontSize: scaleSizeW(22) },
});
