/*
 * Gives the parts of the home their common frame and their scrolling rows. `Section` insets its
 * heading and its line but not its children, so a row can scroll to the edge of the screen.
 * `Columns` cuts its rows into groups and lays them out through `Sideways`: 7 rows of size 3 make
 * columns of 3, 3 and 1. A column takes the key of its first row, so rows need keys of their own.
 */
import { chunk } from 'es-toolkit/array/chunk';
import type { ReactElement, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { CommonStyles } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';

interface SectionProps {
  title: string;
  icon?: IconName;
  more?: string;
  moreAction?: () => void;
  children: ReactNode;
}

/** A titled part of the school's home, with a line below it. */
export const Section = ({ title, icon, more, moreAction, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.head}>
      {icon && <Icon name={icon} size={34} color={colors.danger} fill={colors.danger} />}
      <SectionTitle title={title} more={more} onMore={moreAction} style={CommonStyles.flex} />
    </View>
    {children}
    <View style={styles.line} />
  </View>
);

/** Cards in a row that scrolls; `gap` in design units. */
export const Sideways = ({ gap, children }: { gap: number; children: ReactNode }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={[styles.row, { gap: scaleSizeW(gap) }]}
  >
    {children}
  </ScrollView>
);

/** The same with `size` rows below one another in each column. */
export const Columns = ({ size, rows }: { size: number; rows: ReactElement[] }) => (
  <Sideways gap={48}>
    {chunk(rows, size).map((column) => (
      <View key={column[0]?.key} style={styles.column}>
        {column}
      </View>
    ))}
  </Sideways>
);

/**
 * The row's padding belongs to the scrolled content: the first card starts level with the heading,
 * and the padding scrolls away with it.
 */
const styles = StyleSheet.create({
  section: { gap: scaleSizeW(24), marginTop: scaleSizeW(32) },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8), marginHorizontal: scaleSizeW(24) },
  line: {
    height: scaleSizeW(2),
    marginTop: scaleSizeW(8),
    marginHorizontal: scaleSizeW(24),
    backgroundColor: colors.field,
  },
  row: { paddingHorizontal: scaleSizeW(24) },
  column: { gap: scaleSizeW(24) },
});
