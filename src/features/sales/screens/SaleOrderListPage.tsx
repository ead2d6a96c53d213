import { useRef, useState } from 'react';
import { useBossAdmin } from '@/core/account/permission';
import { SessionStore } from '@/core/account/session';
import { saleStatus } from '@/core/codes/sales';
import { fenToYuan, toThousands, wanText } from '@/core/format/price';
import type { ScreenProps } from '@/core/navigation/routes';
import { CountStrip } from '@/erp/common/goodsList/CountStrip';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView3 } from '@/erp/common/list/TabView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { salesListCount, salesOrderCount, salesOrderList } from '../api';
import { formatFilterData, OrderFilter } from '../orders/filters';
import { ErpOrderItemView, OrderRowKind } from '../orders/OrderCards';
import { useOrderActions } from '../orders/useOrderActions';
import { SaleOrderExpressModal, type SaleOrderExpressModalRef } from '../shared/SaleOrderExpressModal';
import { channels, type SaleOrderRow, type SaleOrderTotals } from '../types';

const tabs = ['全部', '待发货', '已发货', '已关闭'];
const tabStatus = [undefined, saleStatus.toShip, saleStatus.shipped, saleStatus.closed];

/** The shop's sale orders by state, with their totals for the owner and administrators. */
export default function SaleOrderListPage({ route }: ScreenProps<'SaleOrderListPage'>) {
  const { defaultTabIndex = 0, staffInfo, is_send_timeout, authorize_id } = route.params ?? {};
  const [tab, setTab] = useState(defaultTabIndex);
  const isBossAdmin = useBossAdmin();
  const [totals, followTotals] = useCounts<SaleOrderTotals>();
  const counts = useRecord({ ask: () => salesOrderCount(), isQuiet: true, focus: true });
  const trace = useRef<SaleOrderExpressModalRef>(null);

  const { pager, search, drawer } = useSearchedList<SaleOrderRow>({
    focus: 'quiet',
    start: {
      staff_id: staffInfo,
      is_send_timeout,
      ...(authorize_id && {
        authorize_id: { id: authorize_id, name: '' },
        order_source: { id: channels.xianYu, name: '闲鱼' },
      }),
    },
    ask(paging, filter, keyword) {
      const conditions = { ...paging, ...formatFilterData(filter), keyword };
      SessionStore.isBossAdmin().then((may) => (may ? followTotals(salesListCount(conditions)) : undefined));
      return salesOrderList({ ...conditions, order_status: tabStatus[tab] });
    },
  });
  const { ship, showDetail } = useOrderActions(() => {
    pager.reload();
    counts.reload();
  });

  const changeTab = (index: number) => {
    setTab(index);
    pager.reload();
  };

  return (
    <PageFrame title="销售订单">
      {isBossAdmin && (
        <CountStrip
          counts={totals}
          cells={[
            ['销量', toThousands(totals?.orders_sale_num)],
            ['销售额', wanText(fenToYuan(totals?.orders_sale_money))],
            ['毛利', wanText(fenToYuan(totals?.profit))],
            ['毛利率', `${totals?.profit_rate ?? 0}%`],
          ]}
        />
      )}
      <SearchView {...search} placeholder="单号、商品名、客户名" />
      <TabView3 tabs={tabs} tabIndex={tab} tabNum={[0, counts.data?.send]} onTap={changeTab} />
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <ErpOrderItemView
            item={item}
            orderType={OrderRowKind.ORDER_SALE}
            onTapDetail={() => showDetail(item)}
            onTapSend={() => ship(item)}
            onTapInsideSend={() => ship(item)}
            onTapExpress={() => trace.current?.getExpressData(item.order_no)}
          />
        )}
      />
      <SaleOrderExpressModal ref={trace} />
      <OrderFilter {...drawer} showLock />
    </PageFrame>
  );
}
