import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from '@/ui/theme';

/** A white card of the confirmation, as wide as three choices beside each other. */
export const Section = ({ title, note, children }: { title: string; note?: string; children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text style={styles.title}>{title}</Text>
      {note && <Text style={styles.note}>{note}</Text>}
    </View>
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
  head: { flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(16) },
  title: textStyles.title,
  note: { ...textStyles.caption, flex: 1 },
});
