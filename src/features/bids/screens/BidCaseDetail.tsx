/*
 * Loads one bid case by its order number and shows its brand, its bids and its goods. The bids are
 * expected from highest to lowest: the first is labelled as the highest price, and the chart
 * reverses them to climb from left to right.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { BrandCard } from '@/ui/form/orderParts';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getBidCaseDetail } from '../api';
import { BidPrice, BidRankList } from '../order/BidRankList';
import { GoodsCard } from '../order/orderCards';
import type { BidRecord } from '../types';

/** What merchants have offered for somebody's item. */
export default function BidCaseDetail({ route }: ScreenProps<'BidCaseDetail'>) {
  const order_no = route.params?.order_no;
  // Without an order_no there is nothing to ask; a changed one is named in `of` as what the record
  // belongs to.
  const order = useRecord({ ask: order_no ? () => getBidCaseDetail({ order_no }) : undefined, of: [order_no] });
  // Falls back to an empty list, so the count reads 0 and the chart, which needs two bids, stays
  // away.
  const bids = order.data?.bidding_records ?? [];
  return (
    <PageFrame title="竞价案例">
      <RecordView record={order}>
        {(data) => (
          <ScrollView contentContainerStyle={layout.page}>
            <BrandCard name={data.brand_name} logo={data.brand_logo} category={data.category_name} />
            <View style={layout.card}>
              <SectionTitle title={`出价商家 ${bids.length} 家`}>
                <BidPrice label="最高价" bid={bids[0]} />
              </SectionTitle>
              {bids.length > 1 && <Climb bids={bids} />}
              <BidRankList bidList={bids} />
            </View>
            <GoodsCard order={data} />
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

/** The bids as bars, from the lowest to the highest. */
function Climb({ bids }: { bids: BidRecord[] }) {
  // map has already made a new array, so reversing in place leaves the caller's bids in their
  // order for the ranking below.
  const prices = bids.map(({ bid_price }) => bid_price).reverse();
  // The floor of 1 prevents a division by zero when every price is 0. Prices of 2000, 4000 and
  // 5000 give bars of 40%, 80% and 100%; bids that tie for the top are all highlighted.
  const top = Math.max(1, ...prices);
  return (
    <>
      <View style={styles.chart}>
        {prices.map((price, index) => (
          <View key={index} style={[styles.bar, { height: `${(price / top) * 100}%` }, price === top && styles.best]} />
        ))}
      </View>
      <View style={layout.spread}>
        <Text style={textStyles.caption}>最低出价</Text>
        <Text style={textStyles.caption}>最高出价</Text>
      </View>
    </>
  );
}

/**
 * The bars' percentage heights need the chart's fixed height, and flex-end stands them on a common
 * base line.
 */
const styles = StyleSheet.create({
  chart: { ...layout.row, alignItems: 'flex-end', height: scaleSizeW(180) },
  bar: { flex: 1, borderRadius: scaleSizeW(8), backgroundColor: colors.accentSoft },
  best: { backgroundColor: colors.accent },
});
