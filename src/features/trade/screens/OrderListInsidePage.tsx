import { useState } from 'react';
import { tradeStatus } from '@/core/codes/trade';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { TabView } from '@/erp/common/list/TabView';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { useListWatch } from '@/ui/page/useWatch';
import { type OrderCounts, orderCountInside, orderListInside } from '../api';
import { OrderItemView } from '../order/OrderItemView';
import { useOrderActions } from '../order/useOrderActions';

const allTabs: { name: string; status?: number | number[]; count?: keyof OrderCounts }[] = [
  { name: '全部' },
  { name: '待付款', status: [tradeStatus.unpaid], count: 'stay_pay' },
  { name: '待发货', status: [tradeStatus.toShip], count: 'seller_deliver' },
  { name: '鉴定中', status: tradeStatus.atCentre, count: 'appeal' },
  { name: '待收货', status: tradeStatus.shipped, count: 'buyer_deliver' },
  { name: '待结算', status: [tradeStatus.received], count: 'trade_success' },
  { name: '已完成', status: [tradeStatus.settled] },
];

/** The trade orders that the shop has sold or bought, by state. */
export default function OrderListInsidePage({ route }: ScreenProps<'OrderListInsidePage'>) {
  const isSale = Number(route.params?.type ?? 1) === 0;
  const tabs = allTabs.filter(({ count }) => isSale || count !== 'trade_success');
  const page = usePage();
  const [tab, setTab] = useState(0);

  const counts = useRecord({ ask: () => orderCountInside({ type: isSale ? 0 : 1 }), isQuiet: true, focus: true });
  const orders = usePager({
    ask: (paging) => orderListInside({ ...paging, type: isSale ? 2 : 1, status: tabs[tab]?.status }),
    focus: 'quiet',
  });

  function refreshData() {
    counts.reload();
    return orders.refresh();
  }
  // The server may hear of a payment later than the app does.
  useListWatch(
    { ...orders, refresh: refreshData },
    orders.rows.some((order) => order.status === tradeStatus.unpaid),
  );
  const open = (order_no: string, isPay?: boolean) =>
    skipPage(page, 'OrderDetailInsidePage', { order_no, isPay, callback: refreshData });
  const { actions, overlay } = useOrderActions({
    isSale,
    onChanged: refreshData,
    onPay: ({ order_no }) => open(order_no, true),
  });

  return (
    <PageFrame title={isSale ? '我卖出的' : '我购买的'}>
      <TabView
        tabs={tabs.map(({ name, count }) => (count && counts.data?.[count] ? `${name}(${counts.data[count]})` : name))}
        tabIndex={tab}
        onTap={(index) => {
          if (index !== tab) orders.setRows([]);
          setTab(index);
          orders.reload();
        }}
      />
      <PagedList
        pager={orders}
        empty={<EmptyUi3 url="shopping-bag" msg="暂无订单信息" />}
        onRefresh={() => {
          counts.reload();
          orders.pull();
        }}
        renderItem={({ item }) => (
          <OrderItemView
            item={item}
            isSale={isSale}
            actions={actions}
            goDetail={() => open(item.order_no)}
            onExpired={refreshData}
          />
        )}
      />
      {overlay}
    </PageFrame>
  );
}
