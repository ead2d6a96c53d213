import { useRef, useState } from 'react';
import { useSignal } from '@/core/useSignal';
import { TabView } from '@/erp/common/list/TabView';
import { PaginationList, type PaginationListRef } from '@/ui/list/PaginationList';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { getNurseOrderBadge, getNurseOrderList } from '../api';
import { ORDER_STATUS, statusOrder } from '../codes';
import { OrderButtons } from '../orders/OrderButtons';
import { OrderItem } from '../orders/OrderItem';
import { useOrderActions } from '../orders/useOrderActions';
import type { NurseOrder } from '../types';

const tabs = [{ id: '', name: '全部' }, ...statusOrder.map((id) => ({ id, name: ORDER_STATUS[id] ?? '' }))];

/** The user's care orders by state, each with what can be done next. */
export default function Order() {
  const list = useRef<PaginationListRef<NurseOrder>>(null);
  const [params, setParams] = useState<{ status: number | string }>({ status: '' });
  const counts = useRecord({ ask: () => getNurseOrderBadge({ platform: 1 }), isQuiet: true });
  const refresh = () => list.current?.refresh();
  const actions = useOrderActions(refresh);
  useSignal('refreshConservationOrder', refresh);

  return (
    <PageFrame title="订单">
      <TabView
        tabs={tabs.map(({ id, name }) => (counts.data?.[id] ? `${name} ${counts.data[id]}` : name))}
        tabIndex={tabs.findIndex(({ id }) => id === params.status)}
        onTap={(index) => setParams({ status: tabs[index]?.id ?? '' })}
      />
      <PaginationList
        ref={list}
        params={params}
        requestFunction={getNurseOrderList}
        finishRefresh={counts.reload}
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
