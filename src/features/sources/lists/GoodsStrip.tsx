/*
 * Shows a loaded list of goods as a horizontal strip under a title. It has three states:
 * placeholders during a first load, the goods once there are some, and nothing at all when loading
 * ends without any.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { coverOf } from '@/features/market/shared/goods';
import type { TradeGoodsItem } from '@/features/market/types';
import { ImagePre } from '@/ui/image/ImagePre';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';

interface GoodsStripProps {
  title: string;
  note?: string;
  /**
   * The whole record and not just its rows, because loading is what tells a list still to come
   * from an empty one.
   */
  goods: LoadedRecord<TradeGoodsItem[]>;
  /** On each picture. */
  badge?: string;
  /**
   * The result is ignored, so an async handler will do.
   */
  onTap: (goods: TradeGoodsItem) => unknown;
  onMore?: () => void;
}

/** A few goods side by side above a list; nothing when there are none. */
export function GoodsStrip({ title, note, goods, badge, onTap, onMore }: GoodsStripProps) {
  const rows = goods.data ?? [];
  // Rows already there stay visible during a reload, since loading matters only while there are
  // none.
  if (rows.length === 0 && !goods.loading) return null;
  // The four blanks only hold the space. Goods without a peer price are shown with a price of 0.
  return (
    <View style={styles.card}>
      <SectionTitle title={title} note={note} style={styles.title} onMore={onMore} />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {rows.length === 0 && [0, 1, 2, 3].map((place) => <View key={place} style={[styles.picture, styles.blank]} />)}
        {rows.map((row) => (
          <Touch key={row.id} testID={title} style={styles.cell} onPress={() => onTap(row)}>
            <ImagePre url={coverOf(row)} params="?x-oss-process=style/list-img-500" style={styles.picture} />
            {badge && <Text style={styles.badge}>{badge}</Text>}
            <Text numberOfLines={1} style={styles.name}>
              {row.goods_title}
            </Text>
            <Price fen={row.peer_price ?? 0} size={28} />
          </Touch>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * Shared by cell and picture, so that the name and price are held to the picture's width.
 */
const side = scaleSizeW(190);

/**
 * The bottom margin of a blank leaves room where a loaded cell has its name and price. The badge
 * has no offsets and so lies at the cell's top left, its first corner rounded like the picture's.
 */
const styles = StyleSheet.create({
  card: { ...card, paddingHorizontal: 0, gap: scaleSizeW(20) },
  title: { paddingHorizontal: scaleSizeW(24) },
  strip: { gap: scaleSizeW(16), paddingHorizontal: scaleSizeW(24) },
  cell: { width: side, gap: scaleSizeW(6) },
  picture: { width: side, height: side, borderRadius: scaleSizeW(12) },
  blank: { marginBottom: scaleSizeW(84), backgroundColor: colors.field },
  badge: {
    position: 'absolute',
    paddingHorizontal: scaleSizeW(12),
    paddingVertical: scaleSizeW(2),
    borderTopLeftRadius: scaleSizeW(12),
    borderBottomRightRadius: scaleSizeW(12),
    backgroundColor: colors.accent,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
  },
  name: { ...textStyles.caption, color: colors.text },
});
