/*
 * Lists goods across shops with search, a filter drawer and state tabs, all driven by one shared
 * list hook. Rows and counts are asked for with the same source, so they describe the same set of
 * goods. A tap opens the item's detail page by id.
 */
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { SearchView } from '@/erp/common/list/SearchView';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { Tag } from '@/ui/text/Tag';
import { salesStockCountApi, salesStockListApi } from '../api';
import { source } from '../desk/goods';
import { StateTabs } from '../parts/bars';
import { ConsignedCard, goodsStatusIcon, PriceLine } from '../parts/cards';
import { OrderFilterSales } from '../parts/filters';
import { useStateList } from '../parts/useStateList';
import { goodsTabs } from '../rules';
import { type ConsignmentOrderGoods, consignedStatus, type GoodsCounts } from '../types';

/** The goods that the desk holds for shops, by state. */
export default function SalesGoods() {
  const page = usePage();
  const { pager, counts, tabBar, search, drawer } = useStateList<ConsignmentOrderGoods, GoodsCounts>({
    tabs: goodsTabs,
    // source follows the spread, so nothing in the query can replace it.
    ask: (query) => salesStockListApi({ ...query, source }),
    // The open tab's status is taken out, while the other conditions stay. The counts thus follow
    // the search and filter but cover the states side by side; with status left in, they would be
    // asked for the open tab alone.
    count: ({ status, ...conditions }) => salesStockCountApi({ ...conditions, source }),
  });
  // The sale tag's text is fixed here rather than read from the item, and other states pass false,
  // which draws nothing.
  return (
    <PageFrame title="寄卖商品">
      <SearchView {...search} placeholder="搜索编码、商品名称" />
      <StateTabs {...tabBar} counts={counts.status_count} />
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <ConsignedCard
            label=""
            code={item.plessa_stock_code}
            end={item.status === consignedStatus.onSale && <Tag text="出售中" />}
            goods={item}
            stamp={goodsStatusIcon[item.status]}
            onPress={() => skipPage(page, 'SalesDetail', { id: item.id })}
          >
            <PriceLine fen={item.settle_price} />
          </ConsignedCard>
        )}
      />
      <OrderFilterSales {...drawer} type={2} />
    </PageFrame>
  );
}
