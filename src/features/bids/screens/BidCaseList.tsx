/*
 * Combines a category picker for starting a bid order with a paged list of recent cases. Choosing
 * a category checks the right to offer, opens the brand picker and ends in the AddBid form with
 * both choices. The pager also drives the badge on the orders button: each fresh start of the list
 * asks for the number of running orders again. The header with the categories scrolls as part of
 * the list.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ownPicture } from '@/core/links/hosts';
import { useLockFn } from '@/core/lock';
import { frontPage, openPage, replacePage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { type EstimateType, getEstimateTypeList } from '@/features/estimates/api';
import { ImagePre } from '@/ui/image/ImagePre';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { Below } from '@/ui/page/Below';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { HeaderSkeleton } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { CountBadge } from '@/ui/text/CountBadge';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { getBidOrderList, recentBidCaseList } from '../api';
import { bidStatus } from '../codes';
import { BidPrice } from '../order/BidRankList';
import { mayOfferItem } from '../order/mayOfferItem';
import { StepFlow } from '../order/StepFlow';
import type { BidCase } from '../types';

/** Where a seller puts an item up for bids, and sees what others have been offered. */
export default function BidCaseList() {
  const page = usePage();
  // The reply is paged, so read takes the rows out of it; one page of 100 is all that is asked
  // for.
  const categories = useRecord({
    ask: () => getEstimateTypeList({ is_show: 1, page: 1, per_page: 100 }),
    read: ({ data }) => data,
  });
  // Further pages are asked for by page_time instead of a page number, and order_no identifies a
  // case among the loaded rows.
  const cases = usePager<BidCase>({
    ask: recentBidCaseList,
    cursor: ({ page_time }) => ({ page_time }),
    idOf: ({ order_no }) => order_no,
    end: 'short',
  });
  // The count comes with every first page.
  const running = useRecord({
    ask: cases.starts ? () => getBidOrderList({ page: 1, per_page: 1, status: bidStatus.open }) : undefined,
    renewOn: cases.starts,
    focus: true,
    isQuiet: true,
  }).data?.total;

  // The right to offer is settled before the picker opens, so a user who is refused doesn't choose
  // a brand in vain. The lock covers that wait, during which a second tap could otherwise open a
  // second picker.
  const begin = useLockFn(async ({ id, category_id, category_name }: EstimateType) => {
    if (!(await mayOfferItem(page))) return;
    // The two ids differ: id is that of the configuration, which AddBid loads its photo slots by,
    // while category_id decides the attributes and goes to the picker as c_id.
    const category = { category_configure_id: id, id: category_id, name: category_name };
    // The form takes the place of the picker, which is in front by then.
    openPage(page, 'selectGoodsCat', {
      type: 4,
      hotLine: 2,
      c_id: category_id,
      customBack: true,
      // `page` still means this list, so replacing it would leave the picker open on top.
      // frontPage() is therefore called inside the callback, when the picker is the page in front.
      callBack: (_, brand) => replacePage(frontPage(), 'AddBid', { category, brand }),
    });
  });

  // The badge stops at 99, so 120 running orders show '99'. Zero and a count not yet loaded both
  // give an empty text.
  const orders = (
    <Touch style={styles.orders} onPress={() => skipPage(page, 'PriceEstimateListView', { type: 'bid' })}>
      <Text style={textStyles.value}>我的订单</Text>
      <CountBadge text={running ? String(Math.min(running, 99)) : ''} />
    </Touch>
  );
  // Built as a value and handed to the list, so it shares the list's scrolling. The categories
  // have their own RecordView, which keeps their loading and failure inside the small card while
  // the steps and the title are independent of them.
  const header = (
    <>
      <View style={layout.card}>
        <SectionTitle title="选择品类，发起竞价" note="结束后可联系前三名商家" />
        <RecordView isSmall record={categories}>
          {(list) => (
            <View style={layout.grid}>
              {list.map((category) => (
                <Touch key={category.id} style={styles.category} onPress={() => begin(category)}>
                  <ImagePre url={category.category_pic} style={layout.tile} />
                  <Text style={textStyles.value}>{category.category_name}</Text>
                </Touch>
              ))}
            </View>
          )}
        </RecordView>
      </View>
      <StepFlow
        steps={[
          ['camera', '拍照发布'],
          ['gavel', '商家出价'],
          ['phone', '联系商家'],
          ['handshake', '线下回收'],
        ]}
      />
      <SectionTitle title="近期竞价" style={styles.title} />
    </>
  );

  // Below holds the header back behind a skeleton while the categories are awaited. In a row, the
  // picture is keyed by order_no: when the row is reused for another case, React makes a new image
  // instead of carrying over the old one's state. A case without a front_pic passes '' to
  // ownPicture, and one without a count shows 0 merchants.
  return (
    <PageFrame title="同行出价" rightView={orders}>
      <PagedList
        pager={cases}
        ListHeaderComponent={
          <Below parts={[categories]} waiting={<HeaderSkeleton />}>
            {header}
          </Below>
        }
        renderItem={({ item }) => (
          <Touch
            style={[layout.card, layout.row]}
            onPress={() => skipPage(page, 'BidCaseDetail', { order_no: item.order_no })}
          >
            <ImagePre key={item.order_no} url={ownPicture(item.front_pic ?? '')} style={layout.cover} />
            <View style={layout.column}>
              <Text numberOfLines={1} style={textStyles.value}>
                {item.category_name} {item.brand_name}
              </Text>
              <BidPrice label="最高价" bid={item.now_max_record} />
              <View style={layout.row}>
                <Tag text={`出价商家 ${item.records_count ?? 0} 家`} />
              </View>
            </View>
          </Touch>
        )}
      />
    </PageFrame>
  );
}

/**
 * Sizes go through scaleSizeW to follow the screen width; the fixed category width lets the grid
 * wrap into even columns.
 */
const styles = StyleSheet.create({
  orders: { ...layout.row, gap: scaleSizeW(6), height: scaleSizeW(80), paddingHorizontal: scaleSizeW(24) },
  category: { alignItems: 'center', gap: scaleSizeW(8), width: scaleSizeW(208) },
  title: { marginTop: scaleSizeW(32), marginHorizontal: scaleSizeW(32) },
});
