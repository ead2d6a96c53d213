import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';

/** A white card of the confirmation, as wide as three choices beside each other. */
export const Section = ({ title, note, children }: { title: string; note?: string; children: ReactNode }) => (
  <View style={styles.card}>
    <SectionTitle title={title} note={note} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: scaleSizeW(24),
    paddingVertical: scaleSizeW(28),
    paddingHorizontal: scaleSizeW(23),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
});
