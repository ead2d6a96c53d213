/*
 * Draws the parts from which goods rows are put together: the picture with its overlays, the tags,
 * and the layout of the texts beside it. `GoodsPicture` stacks a sold-out veil, a number and the
 * caller's children over the image, in that order, so children such as `ExplainingMark` lie on
 * top. None of it keeps state; everything shown follows from the props.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { LiveGoodsRow } from '@/core/api';
import { getLevel } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { OnAirBars } from '@/ui/video/OnAirBars';

/** Over the picture of the goods that are being explained. */
export const ExplainingMark = ({ isLow = false }: { isLow?: boolean }) => (
  <View style={[styles.mark, isLow ? styles.low : styles.corner]}>
    <OnAirBars size={20} color={colors.inverse} />
    <Text style={styles.text}>讲解中</Text>
  </View>
);

interface GoodsPictureProps {
  /**
   * May hold several addresses separated by commas, of which the first is shown. The whole string
   * is the image's key, so a change mounts a new image instead of reusing the old one.
   */
  url?: string;
  /**
   * Compared with undefined, so a 0 would be drawn too; leave it out for goods that have no
   * number, as in the stock list.
   */
  sort?: number;
  isSoldOut?: boolean;
  /**
   * Applied after the frame's own style, so a caller can change its size.
   */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The picture of a room's goods with the number by which the room calls them. */
export const GoodsPicture = ({ url, sort, isSoldOut, style, children }: GoodsPictureProps) => (
  <View style={[styles.frame, style]}>
    <ImagePre key={url} url={url?.split(',')[0]} style={styles.picture} />
    {isSoldOut && (
      <View style={styles.veil}>
        <Text style={styles.soldOut}>已售罄</Text>
      </View>
    )}
    {sort !== undefined && (
      <View style={[styles.mark, styles.corner, styles.number]}>
        <Text style={styles.text}>{sort}</Text>
      </View>
    )}
    {children}
  </View>
);

/**
 * A `Pick`, so that any row with these four fields can be tagged.
 */
type Tagged = Pick<LiveGoodsRow, 'degree' | 'ident_type' | 'ident_type_detection' | 'is_physical'>;

/** Grade and authentication; `otherwise` stands where there is none. */
export function GoodsTags({ goods, otherwise }: { goods: Tagged; otherwise?: string }) {
  // The first match wins: goods with both flags set show only the photo authentication, and the
  // mark for inspected goods appears only when neither flag is 1. Without `otherwise` the tag may
  // get no text.
  const service =
    goods.ident_type === 1
      ? '图片鉴定'
      : goods.ident_type_detection === 1
        ? '实物鉴定'
        : goods.is_physical
          ? '已验货'
          : otherwise;
  return (
    <View style={styles.tags}>
      <Tag tone="grey" text={getLevel(goods.degree)} />
      <Tag text={service} />
    </View>
  );
}

/** A goods item in a list: its picture, and beside it its texts. */
export const goodsRow = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(20) },
  texts: { flex: 1, gap: scaleSizeW(10) },
  title: { ...textStyles.value, fontWeight: '600' },
  /** What stands on the right goes below a price that is too long for both. */
  foot: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-end',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    rowGap: scaleSizeW(10),
  },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: scaleSizeW(12) },
});

/**
 * `mark` is the base and the styles after it in the array place or recolour it: `low` replaces its
 * height of 36 with 44 and stretches it along the bottom edge, clear of the number in the top left
 * corner. The veil ignores touches, so a tap on sold-out goods still reaches what lies beneath.
 */
const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    height: scaleSizeW(36),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
    paddingHorizontal: scaleSizeW(12),
    backgroundColor: colors.price,
  },
  corner: { top: 0, left: 0, borderTopLeftRadius: scaleSizeW(12), borderBottomRightRadius: scaleSizeW(12) },
  low: { right: 0, bottom: 0, left: 0, height: scaleSizeW(44) },
  number: { backgroundColor: 'rgba(0,0,0,0.55)' },
  text: { color: colors.inverse, fontSize: scaleSizeW(22) },
  frame: {
    width: scaleSizeW(200),
    height: scaleSizeW(200),
    overflow: 'hidden',
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  picture: { width: '100%', height: '100%' },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.45)',
    pointerEvents: 'none',
  },
  soldOut: { ...textStyles.value, color: colors.inverse },
  tags: { flexDirection: 'row', gap: scaleSizeW(10) },
});
