/*
 * Holds the building blocks of bid order pages: a countdown, a bid ranking, a price line, item and
 * order cards, and a row of steps. Apart from the countdown, which follows a clock and reports its
 * end, they are plain functions of their props. Text for bids, facts and photo lists comes from
 * the shared rules, so the cards and the ranking word a bid the same way. Bids are taken in the
 * order given, with the best expected first.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { ConvertStrToDate, clockParts } from '@/core/format/time';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import type { IconName } from '@/ui/Icon';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import type { BidOrder, BidRecord } from '../types';
import { bannersOf, bidText, factsOf } from './rules';

/** The time that is left for bids; `onTimeEnd` comes once. An order that names no end shows none. */
export function Countdown({ endTime, onTimeEnd }: { endTime?: string; onTimeEnd?: () => void }) {
  // No deadline is handed over; the hook serves only as the clock, and the end is worked out
  // below.
  const now = useDeadlines([]);
  // Undefined both when no end is named and when the text gives no date.
  const end = endTime ? ConvertStrToDate(endTime)?.getTime() : undefined;
  // Rounding up keeps the last second visible: 1500 ms left shows 2, 1 ms shows 1, and 0 appears
  // only once the end is reached. `Math.max` stops the count from going negative afterwards.
  const left = Math.max(0, Math.ceil(((end ?? 0) - now) / 1000));
  // Without an end, `left` is 0 as well, so `end` has to be tested too or such an order would
  // count as over.
  const isOver = end !== undefined && left === 0;
  // Lets the effect call the latest `onTimeEnd` without depending on it. As a dependency, a
  // callback created inline would run the effect again on each render after the end.
  const tell = useEffectEvent(() => onTimeEnd?.());
  // Runs when `isOver` changes, so the ticks after the end do not repeat the call. An order that
  // is already over on mounting reports at once, and one whose end is moved to a later time can
  // report again.
  useEffect(() => {
    if (isOver) tell();
  }, [isOver]);
  // Has to stay below the hooks, which must run in the same order on each render.
  if (end === undefined) return null;
  return <Text style={styles.time}>剩余 {clockParts(left).join('：')}</Text>;
}

/**
 * One colour for each of the first three places; `place < 3` guards the lookup.
 */
const medals = ['#E5A823', '#A3ADBD', '#C9855A'];

interface BidRankListProps {
  /**
   * Place 0 is shown as rank 1, so the order of this list is the ranking.
   */
  bidList: BidRecord[];
  /** The best three can be contacted. */
  showConcat?: boolean;
  /**
   * Gets the whole bid of the row whose button was pressed. Without it a press has no effect.
   */
  contactShop?: (bid: BidRecord) => void;
}

/**
 * Rows are keyed by place, which suits them as they hold no state of their own. With `showConcat`,
 * rows from the fourth on get an empty box instead of a button.
 */
export const BidRankList = ({ bidList, showConcat, contactShop }: BidRankListProps) =>
  bidList.map((bid, place) => (
    <View key={place} style={layout.row}>
      <Text style={[styles.rank, place < 3 && { color: colors.inverse, backgroundColor: medals[place] }]}>
        {place + 1}
      </Text>
      <Text numberOfLines={1} style={styles.shop}>
        {bid.shop_name}
        {bid.is_current_user && '（我）'}
      </Text>
      <Text style={styles.price}>{bidText(bid)}</Text>
      {showConcat && (
        <View style={styles.contact}>
          {place < 3 && (
            <MainButton
              isSmall
              kind="outlined"
              title="联系"
              style={styles.contact}
              onPress={() => contactShop?.(bid)}
            />
          )}
        </View>
      )}
    </View>
  ));

/**
 * The price is nested inside the caption's text, so both flow as one line while the price keeps
 * its own style.
 */
export const BidPrice = ({ label, bid }: { label: string; bid?: BidRecord | null }) => (
  <Text style={textStyles.caption}>
    {label} <Text style={styles.price}>{bidText(bid)}</Text>
  </Text>
);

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
 * The caller supplies what differs between lists: `mark` in the top line, and `children` under the
 * pressable area, where their own presses stay apart from `onPress`.
 */
interface OrderRowProps {
  order: BidOrder;
  /** At the end of the number's line. */
  mark: ReactNode;
  onPress: () => void;
  children?: ReactNode;
}

export function OrderRow({ order, mark, onPress, children }: OrderRowProps) {
  // Null or missing records become an empty list, giving a count of 0 and no top price. Otherwise
  // `bids[0]` is labelled as the highest, which holds only if the records come sorted.
  const bids = order.bidding_records ?? [];
  return (
    <View style={layout.card}>
      <View style={layout.spread}>
        <Text style={textStyles.caption}>{order.order_no}</Text>
        {mark}
      </View>
      <Touch style={layout.row} onPress={onPress}>
        <ImagePre url={bannersOf(order)[0]} style={layout.cover} />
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

/** Steps side by side, with arrows between them. */
export const StepFlow = ({ steps }: { steps: [icon: IconName, text: string][] }) => (
  <View style={[layout.card, layout.spread]}>
    {steps.flatMap(([icon, text], index) => [
      index > 0 && <Icon key={icon} name="chevron-right" size={28} color={colors.hint} />,
      <View key={text} style={styles.step}>
        <Icon name={icon} size={48} color={colors.accent} />
        <Text style={textStyles.caption}>{text}</Text>
      </View>,
    ])}
  </View>
);

/**
 * The rank badge is round because its radius of 22 is half of both its width and its line height
 * of 44. Facts alternate between 60% and 40% of the width, leaving no room for a column gap.
 */
const styles = StyleSheet.create({
  time: { ...textStyles.caption, color: colors.price, fontVariant: ['tabular-nums'] },
  rank: {
    ...textStyles.caption,
    width: scaleSizeW(44),
    lineHeight: scaleSizeW(44),
    borderRadius: scaleSizeW(22),
    overflow: 'hidden',
    fontWeight: 'bold',
    textAlign: 'center',
  },
  shop: { ...textStyles.value, flex: 1 },
  price: { ...textStyles.value, color: colors.price, fontWeight: 'bold' },
  // Rows without the button keep its room, so that the prices stand below each other.
  contact: { width: scaleSizeW(120), minWidth: 0, height: scaleSizeW(64) },
  facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(16) },
  fact: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  factText: { ...textStyles.label, flexShrink: 1 },
  logo: { width: scaleSizeW(40), height: scaleSizeW(40), borderRadius: scaleSizeW(8) },
  step: { alignItems: 'center', gap: scaleSizeW(8) },
});
