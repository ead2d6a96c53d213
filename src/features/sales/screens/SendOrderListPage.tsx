import { useState } from 'react';
import { saleStatus } from '@/core/codes/sales';
import type { ScreenProps } from '@/core/navigation/routes';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView3 } from '@/erp/common/list/TabView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { salesOrderCount, salesOrderList } from '../api';
import { formatFilterData, OrderFilter, OrderFilter5 } from '../orders/filters';
import { useOrderActions } from '../orders/useOrderActions';
import { SendOrderItemView } from '../shipping/SendOrderItemView';
import type { SaleOrderRow } from '../types';

const tabs = ['待发货', '售后中'];

/** The orders that wait to be shipped, and those of them that an after-sale holds up. */
export default function SendOrderListPage({ route }: ScreenProps<'SendOrderListPage'>) {
  const [tab, setTab] = useState(0);
  const [selectData, setSelectData] = useState(route.params?.selectData);
  const [{ send = 0, refunding = 0 } = {}, followCounts] = useCounts<{ send?: number; refunding?: number }>();

  const { pager, search, drawer } = useSearchedList<SaleOrderRow>({
    focus: 'quiet',
    ask(paging, filter, keyword) {
      if (paging.page === 1) followCounts(salesOrderCount());
      const conditions = { ...paging, ...formatFilterData(filter), keyword };
      return salesOrderList({ ...conditions, order_status: saleStatus.toShip, is_refunding: tab === 0 ? 2 : 1 });
    },
  });
  const { ship, showDetail } = useOrderActions(() => pager.reload());

  const changeTab = (index: number) => {
    if (index === tab) return pager.reload();
    setTab(index);
    setSelectData(undefined);
    drawer.handleConfirm({});
  };

  const Filter = tab === 0 ? OrderFilter : OrderFilter5;
  return (
    <PageFrame title="订单发货">
      <SearchView {...search} placeholder="单号、商品名、客户名" />
      <TabView3 tabs={tabs} tabIndex={tab} tabNum={[send - refunding, refunding]} onTap={changeTab} />
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <SendOrderItemView
            item={item}
            SendOrderType={item.refunding_num ? 'sale_after_ing' : 'send_will'}
            onTapSend={() => ship(item)}
            onTapInsideSend={() => ship(item)}
            onTapDetail={() => showDetail(item)}
          />
        )}
      />
      <Filter {...drawer} selectData={selectData} />
    </PageFrame>
  );
}
