/*
 * Builds the cards on which styles appear in grids. A common card draws picture, marks and title
 * and leaves the figures to its children; one variant serves the user's own records, the other
 * search results. Prices stay in fen until they are formatted, and a missing style or price leads
 * to a placeholder instead of an error.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { frontOf, type PlatformItem } from '@/core/api';
import { fenToYuan, formatPriceNew } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { cheerfulFooter, PagedList, type PagedListProps } from '@/ui/list/PagedList';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { FollowRecord } from '../types';
import { Amount, Change } from './Amount';
import { Marks } from './Marks';
import { smallText, spread } from './styles';

/**
 * `isSame` is not part of the platform's item; it is what makes the marks show the tag for similar
 * styles.
 */
export type FoundStyle = PlatformItem & { isSame?: boolean };

/** Style cards in two columns. */
export const StyleGrid = <T,>(props: PagedListProps<T>) => (
  <PagedList numColumns={2} footer={{ ...cheerfulFooter, above: 10 }} contentContainerStyle={styles.grid} {...props} />
);

/**
 * The item may be missing, as a record can outlive its style; the card then keeps its place
 * without a title.
 */
interface StyleCardProps {
  item?: FoundStyle | null;
  lines?: number;
  /** The image service's variant of the picture. */
  variant?: string;
  onPress: () => void;
  children: ReactNode;
}

/**
 * The picture is keyed by the item's id, so a card that is reused for another style mounts a fresh
 * picture.
 */
export const StyleCard = ({ item, lines = 3, variant = 'list-img', onPress, children }: StyleCardProps) => (
  <Touch style={styles.card} onPress={onPress}>
    <View>
      <ImagePre
        key={item?.id}
        url={frontOf(item)}
        params={`?x-oss-process=style/${variant}`}
        resizeMode="contain"
        style={styles.picture}
      />
      <Marks of={item} />
    </View>
    <Text numberOfLines={lines} style={styles.title}>
      {item?.title}
    </Text>
    {children}
  </Touch>
);

/** A followed style, or with `hasTime` one that was looked up. */
export function OwnStyleCard({
  record,
  hasTime,
  onPress,
}: {
  record: FollowRecord;
  hasTime?: boolean;
  onPress: () => void;
}) {
  // May be absent, hence the optional access below.
  const item = record.platform_item;
  // The average is shown only if the style also has a market price; otherwise 0 is passed on,
  // which the amount draws as "--". The monthly change depends on the average record alone.
  const market = item?.average_market_price;
  return (
    <StyleCard item={item} onPress={onPress}>
      <View style={styles.line}>
        <Text style={smallText}>
          行情价 <Amount size={28} fen={item?.market_price?.price ? market?.average_market_price : 0} />
        </Text>
        {market && <Change of={market.price_float_month} />}
      </View>
      {hasTime && <Text style={styles.time}>查价时间：{record.created_at}</Text>}
    </StyleCard>
  );
}

/**
 * Converts before formatting: 1250000 fen go into the formatter as 12500 yuan.
 */
const shortYuan = (fen: number) => `¥${formatPriceNew(fenToYuan(fen))}`;

/** A result of a search; `hasRange` adds what shops pay for it. */
export function SearchGoodsItem({
  item,
  hasRange,
  onPress,
}: {
  item: FoundStyle;
  /**
   * Also cuts the title from three lines to two, which makes room for the range.
   */
  hasRange?: boolean;
  onPress: () => void;
}) {
  const market = item.average_market_price;
  // The empty object lets a style without market data be destructured. The range needs both
  // bounds: if either is missing or 0, a single "-" takes its place.
  const { recommend_min_recycle_price: min, recommend_max_recycle_price: max } = market ?? {};
  return (
    <StyleCard item={item} lines={hasRange ? 2 : 3} variant="mark-img" onPress={onPress}>
      <View style={spread}>
        <View>
          <Text style={smallText}>行情价 {market && <Change of={market.price_float_month} />}</Text>
          <Amount fen={market?.average_market_price} format={formatPriceNew} />
        </View>
        <View style={styles.official}>
          <Text style={smallText}>公价 </Text>
          <Amount isPlain size={26} fen={item.history_price?.[0]?.price} format={formatPriceNew} />
        </View>
      </View>
      {hasRange && (
        <View style={styles.range}>
          <Text style={smallText}>回收参考价</Text>
          <Text style={styles.bounds}>{min && max ? `${shortYuan(min)} - ${shortYuan(max)}` : '-'}</Text>
        </View>
      )}
    </StyleCard>
  );
}

/**
 * Cards fill their column, and the title takes up spare height, so the figures sit at the bottom
 * of the card. Its minimum height of 72 equals two lines of 36, which keeps short titles from
 * shrinking a card.
 */
const styles = StyleSheet.create({
  grid: { padding: scaleSizeW(16) },
  card: {
    flex: 1,
    gap: scaleSizeW(12),
    margin: scaleSizeW(8),
    padding: scaleSizeW(16),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  picture: { height: scaleSizeW(311), borderRadius: scaleSizeW(12) },
  title: {
    ...textStyles.value,
    flexGrow: 1,
    minHeight: scaleSizeW(72),
    fontSize: scaleSizeW(26),
    lineHeight: scaleSizeW(36),
  },
  line: { ...row, flexWrap: 'wrap', justifyContent: 'space-between', alignItems: 'baseline' },
  time: { ...smallText, fontSize: scaleSizeW(22) },
  official: { alignItems: 'flex-end', alignSelf: 'stretch', justifyContent: 'space-between' },
  range: { padding: scaleSizeW(12), borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  bounds: { color: colors.text, fontSize: scaleSizeW(24), fontWeight: '600' },
});
