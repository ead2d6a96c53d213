/*
 * Lists the user's exhibition orders under tabs by status, with paying, cancelling and adding
 * people right on the rows. One pager holds the rows, and the unpaid ones among them drive both
 * the watch for late payments and the deadlines. A single clock and a single set of order actions
 * live in the page and are handed to the rows, so the overlay of those actions is rendered once.
 * Changes go through one `reload`, which tells the parent and then refreshes the rows.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { Caption, cardStyles, NumberLine, OpeningCard } from '@/erp/common/list/cardParts';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useListWatch } from '@/ui/page/useWatch';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { meetingOrderList } from '../api';
import { BoughtLine } from '../orders/BoughtLine';
import { attendeeButtonTitle, freePlaces, secondsUntil, stateOf, timeRemaining } from '../orders/rules';
import { useOrderActions } from '../orders/useOrderActions';
import { type ExhibitionOrder, orderStatus } from '../types';

/**
 * The first tab has no status and so asks for orders of all kinds. Its id is a word because 0
 * already belongs to the unpaid tab; the other ids equal the values of `orderStatus`.
 */
const tabs = [
  { id: 'all', title: '全部', status: undefined },
  { id: 0, title: '待支付', status: orderStatus.unpaid },
  { id: 10, title: '可使用', status: orderStatus.usable },
  { id: 20, title: '已完结', status: orderStatus.finished },
  { id: 30, title: '已取消', status: orderStatus.closed },
];

/** The user's exhibition orders by state. As a tab of the exhibition's home it tells that of changes. */
export default function OrderListPage({ onChanged }: { onChanged?: () => void }) {
  const page = usePage();
  // Starts undefined, which matches the first tab.
  const [status, setStatus] = useState<number>();
  // `status` is sent along with the paging, so filtering is done by the server and each tab has
  // its own pages.
  const pager = usePager<ExhibitionOrder>({
    ask: (paging) => meetingOrderList({ ...paging, status }),
    end: 'empty',
    focus: 'quiet',
    spinner: { first: true, reload: true },
  });
  // Used after an order action and for the deadlines alike. `onChanged` is called first, without
  // waiting for the refresh, and the refresh is returned so that a caller can wait for it.
  const reload = () => {
    onChanged?.();
    return pager.refresh();
  };
  const actions = useOrderActions(reload, '支付未成功，请前重试');
  // Taken from the rows loaded so far, so an unpaid order on a page not yet fetched starts neither
  // the watch nor a countdown. In tabs without unpaid orders the list is empty and the watch is
  // off.
  const unpaid = pager.rows.filter((order) => order.status === orderStatus.unpaid);
  // The server may hear of a payment later than the app does.
  useListWatch(pager, unpaid.length > 0);
  // Each unpaid order is entered with its closing time under its id, and `reload` goes along as
  // the callback, so an order that has run out gets its new state from the server. The detail page
  // instead redraws such an order as closed by itself.
  const now = useDeadlines(
    unpaid.map(({ id, pre_closure_at }) => ({ key: id, at: pre_closure_at })),
    reload,
  );
  // The empty dependency list records the visit once per mount, not on each change of tab.
  useEffect(() => {
    eventWithUserId('Show.Order');
  }, []);

  return (
    <PageFrame title="展会订单" rightTitle="意见反馈" rightAction={() => skipPage(page, 'ExhibitionAddSuggestionView')}>
      <TopTabs
        tabs={tabs}
        tabClick={(tab) => {
          setStatus(tab.status);
          pager.reload();
        }}
      />
      <PagedList
        pager={pager}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <OrderRow
            order={item}
            actions={actions}
            left={item.status === orderStatus.unpaid ? secondsUntil(item.pre_closure_at, now) : 0}
          />
        )}
      />
      <Touch label="联系客服" style={styles.service} onPress={() => skipPage(page, 'ServicePage')}>
        <Icon name="headset" size={44} color={colors.inverse} />
      </Touch>
      {actions.overlay}
    </PageFrame>
  );
}

/**
 * The rows get the page's own actions instead of calling the hook themselves, because the hook's
 * overlay has to be rendered by whoever calls it.
 */
interface OrderRowProps {
  order: ExhibitionOrder;
  /** Seconds to pay. */
  left: number;
  actions: ReturnType<typeof useOrderActions>;
}

/**
 * Draws one order as a card that opens its details. The foot depends on the status: an unpaid
 * order offers cancelling and paying, another one a single button for its attendees, and an order
 * without attendee places has no buttons.
 */
function OrderRow({ order, left, actions }: OrderRowProps) {
  const page = usePage();
  const { order_num, status } = order;
  // The line under the goods shows the countdown while `left` is above 0, else the latest known
  // event: a refund before a payment before the creation. `attendee_count` goes through `Boolean`
  // because a bare 0 would be rendered as text outside a `Text`, which React Native doesn't allow.
  const line = order.merchantExhibitionOrderDetail ?? {};
  const { label, tone } = stateOf(status, order.closure_type);
  // Serves the card and also the attendee button when no place is free; with free places that
  // button adds people instead.
  const open = () => skipPage(page, 'OrderDetailPage', { order_num });
  return (
    <OpeningCard onPress={open}>
      <NumberLine label="订单号：" number={order_num}>
        <Text style={[styles.state, { color: colors[tone] }]}>{label}</Text>
      </NumberLine>
      <BoughtLine order={order} />
      <View style={cardStyles.line}>
        {left > 0 ? (
          <Text style={styles.left}>剩余 {timeRemaining(left)}</Text>
        ) : (
          <Caption>{line.refund_at || line.payment_at || line.created_at}</Caption>
        )}
        <View style={cardStyles.end}>
          <Caption>{status === orderStatus.unpaid ? '需付款' : '合计'}</Caption>
          <Price fen={line.sku_appraisal} kind={status === orderStatus.unpaid ? 'main' : 'plain'} />
        </View>
      </View>
      {status === orderStatus.unpaid ? (
        <View style={cardStyles.end}>
          <MainButton isSmall kind="outlined" title="取消订单" onPress={() => actions.onTapCancelOrder(order)} />
          <MainButton isSmall title="去支付" onPress={() => actions.askPayWay(order, line.sku_appraisal)} />
        </View>
      ) : (
        Boolean(line.attendee_count) && (
          <View style={cardStyles.end}>
            <MainButton
              isSmall
              kind={freePlaces(order) > 0 ? 'blue' : 'outlined'}
              title={attendeeButtonTitle(order)}
              onPress={freePlaces(order) > 0 ? () => actions.addPeople(order) : open}
            />
          </View>
        )
      )}
    </OpeningCard>
  );
}

/**
 * `service` is positioned absolutely and lies over the list, so the padding at the end of `list`
 * lets the last card be scrolled up from under it.
 */
const styles = StyleSheet.create({
  list: { paddingBottom: scaleSizeW(120) },
  state: { fontSize: scaleSizeW(26), fontWeight: '600' },
  left: { ...textStyles.caption, color: colors.warning },
  service: {
    position: 'absolute',
    right: scaleSizeW(24),
    bottom: scaleSizeW(48),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(48),
    backgroundColor: colors.accent,
  },
});
