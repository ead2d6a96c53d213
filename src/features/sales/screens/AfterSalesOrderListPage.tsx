/*
 * Lists after-sales page by page, narrowed by the tab, the keyword and the filter drawer at once.
 * `useSearchedList` hands paging, filter and keyword to `ask`, which adds the states of the
 * current tab. Work finished in the sheets or on an opened page reloads the list, and a refusal in
 * a sheet refreshes it.
 */
import { useRef, useState } from 'react';
import { afterSaleStatus } from '@/core/codes/sales';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView3 } from '@/erp/common/list/TabView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { AfterSaleOrderItemView } from '../afterSales/AfterSaleOrderItemView';
import { QuitOkModal, type QuitOkModalRef, ReceiveOkModal, type ReceiveOkModalRef } from '../afterSales/VoucherSheets';
import { refundList, refundOrderCount } from '../api';
import { formatFilterData, OrderFilter4 } from '../orders/filters';
import type { AfterSaleRow } from '../types';

const tabs = ['全部', '待退货', '待退款', '售后完成', '售后关闭'];
/**
 * Matches `tabs` by index, so both must change together: index 2, '待退款', asks for `awaitsRefund`.
 * The first entry asks for every state by joining all the codes with commas.
 */
const tabStatus = [
  Object.values(afterSaleStatus).join(),
  afterSaleStatus.awaitsGoods,
  afterSaleStatus.awaitsRefund,
  afterSaleStatus.completed,
  afterSaleStatus.closed,
];

/** The shop's after-sales by state; goods are received and refunds confirmed right on the cards. */
export default function AfterSalesOrderListPage({ route }: ScreenProps<'AfterSalesOrderListPage'>) {
  const { defaultTabIndex = 0, staffInfo } = route.params ?? {};
  const page = usePage();
  // The route's tab is just the starting point; later changes come from the user.
  const [tab, setTab] = useState(defaultTabIndex);
  // Only two states have a count. They reach the tabs by position, after a 0 for '全部', and the
  // last two tabs get none.
  const [counts, followCounts] = useCounts<{ return_goods?: number; refund?: number }>();
  const receipt = useRef<ReceiveOkModalRef>(null);
  const refund = useRef<QuitOkModalRef>(null);

  const { pager, search, drawer } = useSearchedList<AfterSaleRow>({
    focus: 'quiet',
    start: { staff_id: staffInfo && [staffInfo] },
    ask(paging, filter, keyword) {
      // Counts are asked again with the first page only, since loading further pages doesn't
      // change them. The list doesn't wait for them, and as neither filter, keyword nor tab is
      // passed, they aren't narrowed along with it.
      if (paging.page === 1) followCounts(refundOrderCount({ loading: paging.loading }));
      return refundList({
        ...paging,
        ...formatFilterData(filter),
        keyword,
        order_status: tabStatus[tab],
      });
    },
  });
  // Drops any argument, because the detail page calls this with a flag after a deletion and that
  // must not end up in `reload`.
  const callback = () => void pager.reload();

  const changeTab = (index: number) => {
    setTab(index);
    pager.reload();
  };

  return (
    <PageFrame title="订单售后">
      <SearchView {...search} placeholder="单号、商品名、客户名" />
      <TabView3 tabs={tabs} tabIndex={tab} tabNum={[0, counts?.return_goods, counts?.refund]} onTap={changeTab} />
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <AfterSaleOrderItemView
            item={item}
            onTapDetail={() => skipPage(page, 'AfterSalesDetailPage', { order_no: item.order_no, callback })}
            onTapReceive={() => receipt.current?.setVisible(item.order_no)}
            onTapQuitMoney={() => refund.current?.setVisible(item)}
          />
        )}
      />
      <BottomBar>
        <MainButton title="发起售后" onPress={() => skipPage(page, 'SelectOrderListPage', { callback })} />
      </BottomBar>
      <ReceiveOkModal ref={receipt} receiveSuc={callback} onRefused={pager.refresh} />
      <QuitOkModal ref={refund} receiveSuc={callback} onRefused={pager.refresh} />
      <OrderFilter4 {...drawer} />
    </PageFrame>
  );
}
