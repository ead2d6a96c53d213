import { useState } from 'react';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { useCounts } from '@/erp/common/list/useCounts';
import { Divider, OrderCard } from '@/erp/common/order/OrderBlocks';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { useListWatch } from '@/ui/page/useWatch';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { getRealOrderList, getRealOrderListCount } from '../api';
import { itemOrderStatus } from '../codes';
import { isJudged, payRealOrder, realStateAt, realStates, sendCommodity, timedRealOrder } from '../physical/states';
import type { OrderFilter, RealOrder } from '../types';
import { clockText, timedPage, useCountdownClock } from './deadline';
import { OrderFoot, OrderHead, OrderItem, orderLayout, orderPaging, PaidText, StatusTabs } from './OrderParts';
import { useReloadOn } from './useReloadOn';

const tabs = [
  { name: '全部', status: 0 },
  { name: '待付款', status: itemOrderStatus.unpaid },
  { name: '待发货', status: itemOrderStatus.toSend },
  { name: '待鉴定', status: itemOrderStatus.sent },
  { name: '鉴定中', status: itemOrderStatus.inWork },
  { name: '已鉴定', status: itemOrderStatus.judged },
];

/** The orders for which the item itself is sent in; `orderstatus` is the kind that the hosting page asks for. */
export function RealIdentityListView({ filterData, orderstatus }: { filterData?: OrderFilter; orderstatus?: number }) {
  const [status, setStatus] = useState(0);
  const kind = orderstatus ? { type: orderstatus } : {};
  const [counts, recount] = useCounts<Record<number, number>>();
  const orders = usePager({
    ...orderPaging,
    ask(paging) {
      if (paging.page === 1) recount(getRealOrderListCount(kind));
      return timedPage(getRealOrderList({ ...paging, status, ...filterData, ...kind }), timedRealOrder);
    },
  });
  useOthersPaid(orders.refresh);
  useListWatch(
    orders,
    orders.rows.some((order) => order.status === itemOrderStatus.unpaid),
  );
  useReloadOn(JSON.stringify([status, filterData]), orders.reload);
  const now = useCountdownClock(orders.rows);

  return (
    <>
      <StatusTabs
        tabs={tabs}
        current={status}
        badge={{ status: itemOrderStatus.toSend, count: counts?.[itemOrderStatus.toSend] }}
        onChange={setStatus}
      />
      <PagedList
        pager={orders}
        footer={null}
        extraData={now}
        contentContainerStyle={orderLayout.content}
        renderItem={({ item }) => <RealOrderCard order={item} {...realStateAt(item, now)} />}
      />
    </>
  );
}

function RealOrderCard({ order, status, left }: { order: RealOrder; status: number; left?: number }) {
  const page = usePage();
  const isUnpaid = status === itemOrderStatus.unpaid;
  const isToSend = status === itemOrderStatus.toSend;
  const isBack = isJudged(status) && order.shipping_status === 1;
  return (
    <OrderCard onPress={() => skipPage(page, 'RealIdentificationDetailView', { order_id: order.id })}>
      <OrderHead
        number={order.order_no}
        state={isBack ? '已回寄' : realStates[status]}
        isUrgent={isUnpaid || isToSend}
      />
      <Divider />
      <OrderItem
        image={order.brand?.logo}
        brand={order.brand?.name}
        category={order.category}
        note={order.server?.service_name}
        stamp={isJudged(status) ? (order.appraisal_result ?? 3) : undefined}
      />
      <PaidText words={isUnpaid ? '待付款' : '实付款'} fen={order.payment_paid} />
      {isUnpaid && (
        <OrderFoot warning={`${clockText(left)}后自动关闭`}>
          <MainButton isSmall title="付款" onPress={() => payRealOrder(page, order)} />
        </OrderFoot>
      )}
      {isToSend && (
        <OrderFoot>
          <MainButton isSmall kind="outlined" title="去发货" onPress={() => sendCommodity(page, order)} />
        </OrderFoot>
      )}
    </OrderCard>
  );
}
