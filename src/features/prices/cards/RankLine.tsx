/*
 * Draws one row of a ranking: place, picture, title and whatever figures the caller passes as
 * children. The place comes from the position in the list and not from the item, so the caller
 * must pass rows in board order.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { RankRow } from '../types';
import { spread, square } from './styles';

/**
 * One colour for each of the first three places, in order. The row reads it only for an index
 * below 3, so both have to change together.
 */
const medals = ['#FF9214', '#8496B5', '#CE7C45'];

interface RankLineProps {
  item: RankRow;
  /**
   * Counts from zero: 0 shows as "01", 9 as "10" and 99 as "100".
   */
  index: number;
  lines?: number;
  /**
   * Without it the row cannot be pressed.
   */
  onPress?: () => void;
  /** Under the title. */
  children: ReactNode;
}

/** A style with its place on a board. */
export const RankLine = ({ item, index, lines = 2, onPress, children }: RankLineProps) => (
  <Touch disabled={!onPress} style={styles.line} onPress={onPress}>
    <Text
      maxFontSizeMultiplier={1}
      style={[styles.place, index < 3 && { color: colors.inverse, backgroundColor: medals[index] }]}
    >
      {String(index + 1).padStart(2, '0')}
    </Text>
    <ImagePre key={item.spu_id} url={item.goods_pic} resizeMode="contain" style={square(128)} />
    <View style={styles.facts}>
      <View style={styles.head}>
        <Text numberOfLines={lines} style={styles.title}>
          {item.title}
        </Text>
        {item.tag_new === 1 && <Tag text="新品" tone="success" />}
      </View>
      <View style={[spread, styles.figures]}>{children}</View>
    </View>
  </Touch>
);

const styles = StyleSheet.create({
  line: {
    ...row,
    gap: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(16),
    backgroundColor: colors.card,
  },
  place: {
    ...textStyles.caption,
    ...square(44, 10),
    overflow: 'hidden',
    fontWeight: 'bold',
    lineHeight: scaleSizeW(44),
    textAlign: 'center',
  },
  facts: { flex: 1, gap: scaleSizeW(12) },
  head: { ...row, gap: scaleSizeW(12) },
  title: { ...textStyles.value, flexShrink: 1 },
  figures: { flexWrap: 'wrap', columnGap: scaleSizeW(12) },
});
