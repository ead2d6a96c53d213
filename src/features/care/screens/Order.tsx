import { useState } from 'react';
import { useSignal } from '@/core/useSignal';
import { TabView } from '@/erp/common/list/TabView';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { useListWatch } from '@/ui/page/useWatch';
import { getNurseOrderBadge, getNurseOrderList } from '../api';
import { isUnpaid, ORDER_STATUS, statusOrder } from '../codes';
import { OrderButtons } from '../orders/OrderButtons';
import { OrderItem } from '../orders/OrderItem';
import { useOrderActions } from '../orders/useOrderActions';
import type { NurseOrder } from '../types';

const tabs: (number | undefined)[] = [undefined, ...statusOrder];

/** The user's care orders by state, each with what can be done next. */
export default function Order() {
  const [status, setStatus] = useState<number>();
  const counts = useRecord({ ask: () => getNurseOrderBadge({ platform: 1 }), focus: true, isQuiet: true });
  const pager = usePager<NurseOrder>({ ask: (paging) => getNurseOrderList({ ...paging, status }), focus: 'quiet' });
  const refresh = () => {
    counts.reload();
    return pager.refresh();
  };
  // The server may hear of a payment later than the app does.
  useListWatch(
    { ...pager, refresh },
    pager.rows.some((order) => isUnpaid(order.status)),
  );
  const actions = useOrderActions(refresh);
  useSignal('refreshConservationOrder', refresh);

  const titleOf = (id?: number) => {
    if (id === undefined) return '全部';
    const count = counts.data?.[id];
    return count ? `${ORDER_STATUS[id]} ${count}` : `${ORDER_STATUS[id]}`;
  };

  return (
    <PageFrame title="订单">
      <TabView
        tabs={tabs.map(titleOf)}
        tabIndex={tabs.indexOf(status)}
        onTap={(index) => {
          setStatus(tabs[index]);
          counts.reload();
          pager.reload();
        }}
      />
      <PagedList
        pager={pager}
        onRefresh={() => {
          counts.reload();
          pager.pull();
        }}
        renderItem={({ item }) => (
          <OrderItem item={item}>
            <OrderButtons item={item} actions={actions} />
          </OrderItem>
        )}
      />
      {actions.overlay}
    </PageFrame>
  );
}
