import { saleStatus } from '@/core/codes/sales';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { SearchView } from '@/erp/common/list/SearchView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { salesOrderList } from '../api';
import { formatFilterData, OrderFilter } from '../orders/filters';
import { OrderRowKind, SelectOrderItemView } from '../orders/OrderCards';
import { piecesToReturn } from '../rules';
import { channels, type SaleOrderRow } from '../types';

/** Chooses the sale order to open an after-sale on. */
export default function SelectOrderListPage({ route }: ScreenProps<'SelectOrderListPage'>) {
  const page = usePage();
  const { pager, search, drawer } = useSearchedList<SaleOrderRow>({
    // A shop may sell mostly in the market, and those orders are left out.
    perPage: 50,
    ask: (paging, filter, keyword) =>
      salesOrderList({
        ...paging,
        ...formatFilterData(filter),
        keyword,
        order_status: [saleStatus.unpaid, saleStatus.toShip, saleStatus.shipped].join(),
      }),
    // The trade market has after-sales of its own.
    keep: (order) => order.order_source !== channels.trade && piecesToReturn(order) > 0,
  });

  const callback = () => {
    closePage(page);
    route.params?.callback?.();
  };

  return (
    <PageFrame title="选择订单">
      <SearchView {...search} placeholder="单号、商品名、客户名" />
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <SelectOrderItemView
            item={item}
            orderType={OrderRowKind.ORDER_SELECT}
            onTapDetail={() => skipPage(page, 'StartAfterSalePage', { order_no: item.order_no, callback })}
          />
        )}
      />
      <OrderFilter {...drawer} />
    </PageFrame>
  );
}
