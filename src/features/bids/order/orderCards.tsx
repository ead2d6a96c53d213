/*
 * Draws a bid order in two forms: a full card with photos, facts and remark, and a compact row for
 * lists. Both take their photos from `bannersOf`, the row using just the first as its cover. The
 * row leaves the corner mark, the press action and any extra content to the caller, so different
 * lists can share it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import type { BidOrder } from '../types';
import { BidPrice } from './BidRankList';
import { bannersOf, factsOf } from './rules';

/** The photos and attributes of the item; for a merchant the photos are counted. */
export const GoodsCard = ({ order, isCounted }: { order: BidOrder; isCounted?: boolean }) => (
  <View style={layout.card}>
    <SectionTitle title="商品信息" />
    <PhotoGrid
      urls={bannersOf(order)}
      {...(isCounted && { isCounted, most: 8, variant: '?x-oss-process=style/preview-img' })}
    />
    <View style={styles.facts}>
      {factsOf(order).map(([label, value], index) => (
        <View key={label} style={[styles.fact, { width: index % 2 ? '40%' : '60%' }]}>
          <Text style={styles.factText}>
            {label}：{value}
          </Text>
          {label === '类目' && Boolean(order.brand_logo) && (
            <ImagePre url={order.brand_logo} resizeMode="contain" style={styles.logo} />
          )}
        </View>
      ))}
    </View>
    <Text style={textStyles.label}>备注信息：{order.remark || '-'}</Text>
  </View>
);

/**
 * `children` land below the pressable part but inside the card, so buttons placed there do not
 * trigger `onPress`.
 */
interface OrderRowProps {
  order: BidOrder;
  /** At the end of the number's line. */
  mark: ReactNode;
  onPress: () => void;
  children?: ReactNode;
}

export function OrderRow({ order, mark, onPress, children }: OrderRowProps) {
  // Missing records count as no bids: the row then says 0 家 and leaves out the top price. The
  // first record is shown as the highest, so the list must arrive best first.
  const bids = order.bidding_records ?? [];
  // The cover is keyed by the order's id, so a row reused for another order mounts a new image
  // instead of keeping the state of the previous one.
  return (
    <View style={layout.card}>
      <View style={layout.spread}>
        <Text style={textStyles.caption}>{order.order_no}</Text>
        {mark}
      </View>
      <Touch style={layout.row} onPress={onPress}>
        <ImagePre key={order.id} url={bannersOf(order)[0]} style={layout.cover} />
        <View style={layout.column}>
          <Text numberOfLines={1} style={textStyles.value}>
            {order.category_name} {order.brand_name}
          </Text>
          <Text style={textStyles.caption}>
            {getLevel(order.degree)} · 出价商家 {bids.length} 家
          </Text>
          {bids.length > 0 && <BidPrice label="最高价" bid={bids[0]} />}
        </View>
      </Touch>
      {children}
    </View>
  );
}

/**
 * Facts take 60% and 40% of the width in turn, which fills a line with two of them. Only `rowGap`
 * is set, because a column gap would push the second fact onto the next line.
 */
const styles = StyleSheet.create({
  facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(16) },
  fact: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  factText: { ...textStyles.label, flexShrink: 1 },
  logo: { width: scaleSizeW(40), height: scaleSizeW(40), borderRadius: scaleSizeW(8) },
});
