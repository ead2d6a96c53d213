/*
 * Shows a merchant the bid orders in two tabs, those still to be priced and those already priced.
 * The chosen tab goes with each list request as `bid_status`. Declining an order, quoting it on
 * the pushed page or letting its countdown run out changes the loaded rows one by one instead of
 * reloading the whole list. The badge on the first tab is separate state: page one of that tab
 * sets it, and removing an order lowers it.
 */
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf, isOk } from '@/core/request/outcome';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { FilterButton } from '@/ui/form/FilterButton';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { bidJoinDetail, bidPrice, getBidPriceList } from '../api';
import { admission, bidStatus, quoteLists } from '../codes';
import { BidPrice } from '../order/BidRankList';
import { Countdown } from '../order/Countdown';
import { OrderRow } from '../order/orderCards';
import { STATUS } from '../order/rules';
import { FilterBid } from '../shared/FilterBid';
import type { BidOrder } from '../types';

/** The items that wait for the merchant's price, and those that have one. */
export default function MerchantBidList() {
  const page = usePage();
  const [bid_status, setBidStatus] = useState<number>(quoteLists.toQuote);
  const [waiting, setWaiting] = useState(0);
  const application = useRecord({ ask: () => bidJoinDetail(), focus: true, isQuiet: true }).data;
  const { pager, search, drawer } = useSearchedList<BidOrder>({
    failed: 'again',
    focus: 'quiet',
    async ask(paging, filter) {
      // Only page one of the unpriced tab sets the badge, so a later page, a failed reply or the
      // other tab leaves it as it was. A successful reply without data counts as 0.
      const reply = await getBidPriceList({ ...paging, ...filter, bid_status });
      if (isOk(reply) && bid_status === quoteLists.toQuote && paging.page === 1) setWaiting(reply.data?.total ?? 0);
      return reply;
    },
  });

  // Who bids twice on the same page reports the order twice, but it leaves the list and the count only once.
  const removed = useRef(new Set<number>());
  // Dropping the row may be repeated, lowering the badge may not: from 3, two calls for the same
  // order give 2, not 1. The badge also stops at 0.
  function remove({ id }: BidOrder) {
    pager.drop(id);
    if (!removed.current.has(id)) setWaiting((count) => Math.max(0, count - 1));
    // Comes after the check above; noted earlier, the id would be found each time and the badge
    // would never fall.
    removed.current.add(id);
  }
  const send = useSendOnce();
  // Declining uses the same endpoint as bidding, but sends the order number without any price.
  const pass = (order: BidOrder) =>
    send({
      call: () => bidPrice({ order_no: order.order_no, loading: true }),
      isHarmless: true,
      successToast: '操作成功',
      onDone: () => remove(order),
      // The seller may have ended the bidding meanwhile.
      onRefused: () => pager.refresh(),
    });
  // The quote page calls this after each bid that went through. An unpriced order then leaves its
  // tab; on the other tab the order stays and only its row is brought up to date.
  async function onQuoted(order: BidOrder) {
    if (bid_status === quoteLists.toQuote) return remove(order);
    // Asks for this one order by its number, so the pages loaded so far keep their place. If no
    // row comes back, the old one stays.
    const fresh = (
      await dataOf(getBidPriceList({ page: 1, per_page: 10, bid_status, order_no: order.order_no, loading: true }))
    )?.data?.[0];
    if (fresh) pager.change(order.id, fresh);
  }
  const open = ({ order_no }: BidOrder) => skipPage(page, 'MerchantBidQuote', { order_no, callback: onQuoted });

  const tabs = [
    { id: quoteLists.toQuote, title: '待出价', tabsCount: waiting, showTabsCount: waiting > 0 },
    { id: quoteLists.quoted, title: '已出价' },
  ];
  return (
    <PageFrame title="商家报价" rightView={<FilterButton filter={search.filter} onPress={search.onTapFilter} />}>
      <TopTabs
        tabs={tabs}
        tabClick={({ id }) => {
          // `ask` reads `bid_status`, so rows loaded for the former tab are of no use and the list
          // has to be loaded anew.
          setBidStatus(id);
          pager.reload();
        }}
      />
      {application && application.audit_status !== admission.admitted && (
        <View style={[layout.card, layout.spread]}>
          <Text style={textStyles.label}>入驻并通过审核后即可出价</Text>
          <MainButton isSmall title="去入驻" onPress={() => skipPage(page, 'BidMerchantJoin')} />
        </View>
      )}
      <PagedList
        pager={pager}
        empty={<EmptyUi3 url="gavel" msg="暂无订单" />}
        renderItem={({ item }) => {
          // Of several own bids the last in the list counts, the same choice that the quote page
          // makes for the rank. Without one the row offers to decline instead of showing a price.
          const own = item.bidding_records?.findLast((bid) => bid.is_current_user);
          // When time runs out, an order with an own bid is marked as completed on the spot, which
          // swaps the countdown for the grey tag; one without a bid is removed. The `key` ties the
          // countdown's state to its order, should the row come to show another.
          const mark =
            item.status === bidStatus.open ? (
              <Countdown
                key={item.id}
                endTime={item.end_time}
                onTimeEnd={() => (own ? pager.change(item.id, { status: bidStatus.completed }) : remove(item))}
              />
            ) : (
              <Tag tone="grey" text={STATUS[item.status]} />
            );
          return (
            <OrderRow order={item} mark={mark} onPress={() => open(item)}>
              <View style={layout.buttons}>
                {own ? (
                  <BidPrice label="我的出价" bid={own} />
                ) : (
                  <MainButton isSmall kind="outlined" title="不出价" onPress={() => pass(item)} />
                )}
                {item.status === bidStatus.open && (
                  <MainButton isSmall title={own ? '修改出价' : '去出价'} onPress={() => open(item)} />
                )}
              </View>
            </OrderRow>
          );
        }}
      />
      <FilterBid {...drawer} />
    </PageFrame>
  );
}
