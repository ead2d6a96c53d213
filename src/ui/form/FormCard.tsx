import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { SectionTitle } from '../text/SectionTitle';
import { colors } from '../theme';

interface FormCardProps {
  title?: string;
  note?: string;
  children: ReactNode;
}

/** Lines of a form that belong together. */
export const FormCard = ({ title, note, children }: FormCardProps) => (
  <View style={styles.card}>
    {title !== undefined && <SectionTitle title={title} note={note} style={styles.head} />}
    <View style={title === undefined && styles.alone}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    marginHorizontal: scaleSizeW(24),
    marginBottom: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  // Each row has a line above it. That of the first row lies outside of the card, where it isn't seen.
  alone: { marginTop: -1 },
  head: { height: scaleSizeW(96) },
});
