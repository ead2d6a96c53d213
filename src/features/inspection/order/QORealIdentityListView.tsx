/*
 * Lists the user's testing orders page by page, narrowed by keyword, filter drawer and status tab.
 * The chosen status is part of the query, and a change of it triggers a reload; loading the first
 * page also renews the count on the badge. Loaded rows carry a deadline, and one clock for the
 * whole list turns it into the status and countdown of each card. An order whose time has run out
 * therefore shows as closed even before the server's status is loaded again.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { inspectionStatus } from '@/core/codes/inspection';
import { isOneOf } from '@/core/codes/isOneOf';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { makeFilter } from '@/erp/common/filter/makeFilter';
import type { FilterDrawerResult } from '@/erp/common/filter/types';
import { SearchView3 } from '@/erp/common/list/SearchView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { Divider, OrderCard } from '@/erp/common/order/OrderBlocks';
import { type Timed, timedPage, useCountdownClock } from '@/features/identifyOrders/shared/deadline';
import {
  OrderFoot,
  OrderHead,
  OrderItem,
  orderLayout,
  orderPaging,
  PaidText,
  StatusTabs,
  Yuan,
} from '@/features/identifyOrders/shared/OrderParts';
import { useReloadOn } from '@/features/identifyOrders/shared/useReloadOn';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { useListWatch } from '@/ui/page/useWatch';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { colors, textStyles } from '@/ui/theme';
import { getDetectionOrderList } from '../api';
import type { DetectionOrder } from '../types';
import { detectionStateAt, detectionStates, stampOf, timedDetection } from './states';

/**
 * A status without a name in detectionStates falls back to 全部, which serves the 0 in front.
 * Unpaid, pickupBooked, inWork and closed are not in this list.
 */
const tabs = [
  0,
  inspectionStatus.toHandOver,
  inspectionStatus.onItsWay,
  inspectionStatus.received,
  inspectionStatus.toSendBack,
  inspectionStatus.sentBack,
  inspectionStatus.completed,
].map((status) => ({ status, name: detectionStates[status] ?? '全部' }));

/**
 * The time entry has two keys because one choice yields both a start and an end. The keys are the
 * names that filterFields picks out of the result, so a new filter has to be added there too, or
 * it never reaches the query.
 */
const OrderFilterPanel = makeFilter(
  [
    {
      title: '下单时间',
      key: ['start_time', 'end_time'],
      type: 'select_time_list',
      options: [
        { id: 'today', name: '当日内' },
        { id: 'threeDays', name: '近3天' },
        { id: 'sevenDays', name: '近7天' },
      ],
    },
    { title: '品类', key: 'category_id', type: 'category', hiddenId: categoryIds.other },
    { title: '品牌', key: 'brand_id', type: 'brand' },
  ],
  { noErpBrand: true },
);

/** Days travel with their times, and what is empty not at all. */
const filterFields = ({ start_time, end_time, category_id, brand_id }: FilterDrawerResult) => ({
  ...(start_time && { start_time: `${String(start_time).slice(0, 10)} 00:00:00` }),
  ...(end_time && { end_time: `${String(end_time).slice(0, 10)} 23:59:59` }),
  ...(category_id && { category_id }),
  ...(brand_id && { brand_id }),
});

/** The user's orders of the testing service, with search, filter and states. */
export function QORealIdentityListView() {
  // Read by ask from the enclosing scope, not passed to it.
  const [order_status, setStatus] = useState(0);
  const [toHandOver, recount] = useCounts<{ total?: number }>();
  const { pager, search, drawer } = useSearchedList<Timed<DetectionOrder>>({
    ...orderPaging,
    ask(paging, filter, keyword) {
      // One row is enough, as just the total is used. Keyword and filter are left out, so the
      // badge counts all orders to hand over and not those of the current search.
      const counted = { page: 1, per_page: 1, order_status: inspectionStatus.toHandOver };
      // Counting along with page 1 alone renews the badge on a fresh load and saves a request for
      // each further page. The call is not awaited, so the list does not wait for the count.
      if (paging.page === 1) recount(getDetectionOrderList(counted));
      // Choosing the same day as start and end covers that day from 00:00:00 to 23:59:59, because
      // filterFields cuts both values to the day and adds the times.
      const query = { ...paging, order_status, keyword, ...filterFields(filter) };
      // The rows need timedDetection here, since detectionStateAt later reads the deadline it
      // attaches.
      return timedPage(getDetectionOrderList(query), timedDetection);
    },
  });
  useOthersPaid(pager.refresh);
  // Watching depends on an unpaid row among those loaded. The test uses the loaded status, so a
  // row whose countdown has reached 0 still counts until it is loaded anew.
  useListWatch(
    pager,
    pager.rows.some((order) => order.order_status === inspectionStatus.unpaid),
  );
  // The pager cannot tell from the arguments of ask that the tab has changed, so the reload is
  // tied to the status explicitly.
  useReloadOn(String(order_status), pager.reload);
  // One value for all rows keeps their countdowns in step. It is also passed as extraData, because
  // the rows themselves stay the same from tick to tick and the list would otherwise not redraw
  // them.
  const now = useCountdownClock(pager.rows);

  return (
    <>
      <SearchView3 {...search} placeholder="请输入订单号" />
      <StatusTabs
        tabs={tabs}
        current={order_status}
        badge={{ status: inspectionStatus.toHandOver, count: toHandOver?.total }}
        onChange={setStatus}
      />
      <PagedList
        pager={pager}
        footer={null}
        extraData={now}
        contentContainerStyle={orderLayout.content}
        renderItem={({ item }) => <DetectionCard order={item} {...detectionStateAt(item, now)} />}
      />
      <OrderFilterPanel {...drawer} />
    </>
  );
}

/**
 * The status comes from detectionStateAt and can differ from order.order_status. An unpaid order
 * with 0 seconds left arrives as closed, so the urgent mark, the countdown and the pay button
 * disappear together. Use the status parameter for anything that depends on the state.
 */
function DetectionCard({ order, status, countdown }: { order: DetectionOrder; status: number; countdown?: string }) {
  const page = usePage();
  const order_id = order.id;
  // A tap on the card opens the order, and 去付款 opens the same screen with isShowPay set. The stamp
  // is held back until toSendBack, sentBack or completed. The pickup row needs both the
  // pickupBooked status and a time text; an empty text hides it.
  return (
    <OrderCard onPress={() => skipPage(page, 'QORealIdentificationDetailView', { order_id })}>
      <OrderHead
        hasIcon
        number={order.order_no}
        state={detectionStates[status]}
        isUrgent={status === inspectionStatus.unpaid || status === inspectionStatus.toHandOver}
      />
      <OrderItem
        image={order.brand_logo}
        brand={order.brand_name}
        category={order.category_name}
        note={order.service_name}
        stamp={
          isOneOf(status, [inspectionStatus.toSendBack, inspectionStatus.sentBack, inspectionStatus.completed])
            ? stampOf(order)
            : undefined
        }
      >
        <Yuan sign="¥" fen={order.original_price} />
      </OrderItem>
      <PaidText words="实付款：" sign="¥" fen={order.payment_paid} />
      {(status === inspectionStatus.unpaid || status === inspectionStatus.toHandOver) && (
        <>
          <Divider />
          <OrderFoot warning={countdown}>
            {status === inspectionStatus.unpaid && (
              <MainButton
                isSmall
                title="去付款"
                onPress={() => skipPage(page, 'QORealIdentificationDetailView', { order_id, isShowPay: true })}
              />
            )}
            {status === inspectionStatus.toHandOver && (
              <MainButton
                isSmall
                title="去发货"
                onPress={() => skipPage(page, 'QOSendCommercialView', { order_id, type: 'list' })}
              />
            )}
          </OrderFoot>
        </>
      )}
      {status === inspectionStatus.pickupBooked && order.pickup_time_str ? (
        <View style={styles.pickup}>
          <Icon name="clock" size={28} color={colors.caption} />
          <Text style={textStyles.caption}>预计上门取件</Text>
          <Text style={styles.time}>{order.pickup_time_str}</Text>
        </View>
      ) : null}
    </OrderCard>
  );
}

const styles = StyleSheet.create({
  pickup: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  time: { ...textStyles.caption, color: colors.accent },
});
