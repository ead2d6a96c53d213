import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { card } from '@/ui/styles';
import { textStyles } from '@/ui/theme';

/** The scrolling column of a verification screen. */
export const Body = ({ children }: { children: ReactNode }) => (
  <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
    {children}
  </ScrollView>
);

export const Section = ({ title, children }: { title?: string; children?: ReactNode }) => (
  <View style={styles.card}>
    {Boolean(title) && <Text style={textStyles.title}>{title}</Text>}
    {children}
  </View>
);

const styles = StyleSheet.create({
  body: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(20), marginTop: 0, marginHorizontal: 0 },
});
