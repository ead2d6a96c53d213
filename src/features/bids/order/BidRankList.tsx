/*
 * Renders a ranking of bids and a single labelled price, both worded by `bidText` so that they
 * read alike. Nothing is sorted here: a bid's rank is its position in the list, so callers must
 * pass the best bid first.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { colors, textStyles } from '@/ui/theme';
import type { BidRecord } from '../types';
import { bidText } from './rules';

/**
 * Indexed by place, so its length has to match the `place < 3` test below.
 */
const medals = ['#E5A823', '#A3ADBD', '#C9855A'];

interface BidRankListProps {
  bidList: BidRecord[];
  /** The best three can be contacted. */
  showConcat?: boolean;
  /**
   * May be left out even with `showConcat`; the buttons then do nothing.
   */
  contactShop?: (bid: BidRecord) => void;
}

/**
 * Returns a bare array of rows without a wrapper, so the parent's layout spaces them. An empty
 * list renders nothing.
 */
export const BidRankList = ({ bidList, showConcat, contactShop }: BidRankListProps) =>
  bidList.map((bid, place) => (
    <View key={place} style={layout.row}>
      <Text style={[styles.rank, place < 3 && { color: colors.inverse, backgroundColor: medals[place] }]}>
        {place + 1}
      </Text>
      <Text numberOfLines={1} style={styles.shop}>
        {bid.is_current_user && '我 · '}
        {bid.shop_name}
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
 * Accepts a missing bid and leaves the wording for that case to `bidText`.
 */
export const BidPrice = ({ label, bid }: { label: string; bid?: BidRecord | null }) => (
  <Text style={textStyles.caption}>
    {label} <Text style={styles.price}>{bidText(bid)}</Text>
  </Text>
);

const styles = StyleSheet.create({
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
});
