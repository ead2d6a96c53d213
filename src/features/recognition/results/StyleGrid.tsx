import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useInsets } from '@/ui/page/useInsets';
import { Tag } from '@/ui/text/Tag';
import { colors } from '@/ui/theme';
import type { PlatformItem } from '../types';

/** The scrolling part of a list of styles: `gridCell`s stand two to a row, anything else needs the whole width. */
export function StyleGrid({ children }: { children: ReactNode }) {
  const { bottom } = useInsets();
  return (
    <ScrollView contentContainerStyle={[styles.grid, { paddingBottom: bottom + scaleSizeW(24) }]}>
      {children}
    </ScrollView>
  );
}

export const gridCell = {
  width: scaleSizeW(340),
  gap: scaleSizeW(10),
  padding: scaleSizeW(20),
  borderRadius: scaleSizeW(20),
  backgroundColor: colors.card,
} as const;

export const gridPicture = { width: scaleSizeW(300), height: scaleSizeW(300), borderRadius: scaleSizeW(12) };

/** Lies over the upper corner of a style's picture. */
export const StyleMarks = ({ style }: { style: PlatformItem }) => (
  <View style={styles.marks}>
    {Boolean(style.tag_hot) && <Tag text="热门" tone="danger" />}
    {Boolean(style.tag_new) && <Tag text="新款" />}
  </View>
);

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: scaleSizeW(22),
    padding: scaleSizeW(24),
  },
  marks: { position: 'absolute', top: scaleSizeW(8), left: scaleSizeW(8), flexDirection: 'row', gap: scaleSizeW(8) },
});
