import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';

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
    backgroundColor: '#ffffff',
  },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(16) },
  title: { color: '#111A34', fontSize: scaleSizeW(32), fontWeight: 'bold' },
  note: { flex: 1, color: '#858B9C', fontSize: scaleSizeW(24) },
});
