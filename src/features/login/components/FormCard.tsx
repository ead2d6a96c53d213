/*
 * Frames a group of form rows in a white card, with a bold title on the left, an optional note on
 * the right and the children below.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW, setSpText } from '@/core/screen';

interface FormCardProps {
  title: string;
  note?: string;
  children: ReactNode;
}

/** Lines of a form that belong together. */
export const FormCard = ({ title, note, children }: FormCardProps) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.note}>{note}</Text>
    </View>
    {children}
  </View>
);

/**
 * The card pads its sides only, so the rows inside set their own heights. The head has a fixed
 * height and keeps it with or without a note.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: scaleSizeW(24),
    marginBottom: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(20),
    backgroundColor: '#ffffff',
  },
  head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', height: scaleSizeW(96) },
  title: { fontSize: setSpText(32), fontWeight: 'bold', color: '#111A34' },
  note: { fontSize: setSpText(24), color: '#858B9C' },
});
