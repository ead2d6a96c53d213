/*
 * Shows the bid list handed over in the route params, in the order it arrives and without a
 * request of its own.
 */
import { ScrollView, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { BidRankList } from '../order/BidRankList';

/** Every bid of an order. */
export default function AllBids({ route }: ScreenProps<'AllBids'>) {
  // Missing params give undefined, which the array test below turns into the empty view; an empty
  // array still reaches BidRankList.
  const bidList = route.params?.bidList;
  return (
    <PageFrame title="全部报价">
      {Array.isArray(bidList) ? (
        <ScrollView contentContainerStyle={layout.page}>
          <View style={layout.card}>
            <BidRankList bidList={bidList} />
          </View>
        </ScrollView>
      ) : (
        <EmptyUi3 />
      )}
    </PageFrame>
  );
}
