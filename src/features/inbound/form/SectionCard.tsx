import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';

/** Fields of the goods form that belong together. */
export const SectionCard = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.card}>
    {title && <SectionTitle title={title} style={styles.title} />}
    <View style={styles.cells}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  card: { ...card, overflow: 'hidden', paddingVertical: 0 },
  title: { marginTop: scaleSizeW(28) },
  // The line under the last cell falls outside the card.
  cells: { marginBottom: scaleSizeW(-3) },
});
