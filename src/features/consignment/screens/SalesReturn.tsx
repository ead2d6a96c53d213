/*
 * Lists consignment returns under state tabs, with a search by goods code. useStateList joins the
 * two API calls to the screen: it gives the pager for the list, the counts for the tabs and one
 * refresh for renewing them. A tap on a card opens SalesReturnDetail with that refresh as a
 * callback, and the bottom button leads to SalesCustomer to begin a new return.
 */
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { useSignal } from '@/core/useSignal';
import { Caption } from '@/erp/common/list/cardParts';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { salesReturnCountApi, salesReturnListApi } from '../api';
import { totals } from '../desk/goods';
import { StateTabs } from '../parts/bars';
import { OrderCard, ReturnTag } from '../parts/cards';
import { useStateList } from '../parts/useStateList';
import { returnTabs } from '../rules';
import type { ConsignmentReturnOrder, Counts } from '../types';

/**
 * The first tab has a name and no status, so no state narrows its list.
 */
const tabs = [{ name: '全部' }, ...returnTabs];

/** The returns that the desk has written, by state. */
export default function SalesReturn() {
  const page = usePage();
  const { pager, counts, tabBar, search, refresh } = useStateList<ConsignmentReturnOrder, Counts>({
    tabs,
    focus: 'quiet',
    // The search box yields a keyword, while the API expects the code under plessa_stock_code; the
    // rest of the query passes through as it is.
    ask: ({ keyword, ...query }) => salesReturnListApi({ ...query, plessa_stock_code: keyword }),
    count: () => salesReturnCountApi(),
  });
  // SalesReturnAdd and SalesReturnDetail emit this signal after a successful change, which renews
  // this list while it lies beneath them.
  useSignal('SalesReturnRefresh', refresh);

  return (
    <PageFrame title="寄卖退回">
      <SearchView5 {...search} placeholder="商品编码搜索" />
      <StateTabs {...tabBar} counts={counts} />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <OrderCard
            title={item.created_at}
            state={<ReturnTag status={item.status} />}
            figures={totals(item)}
            note={item.shop?.nickname ?? ''}
            onPress={() =>
              skipPage(page, 'SalesReturnDetail', { id: item.id, status: item.status, onRefresh: refresh })
            }
          >
            <Caption>创建人：{item.staff?.staff_name}</Caption>
          </OrderCard>
        )}
      />
      <ButtonBar
        buttons={[{ title: '新增退回', onPress: () => skipPage(page, 'SalesCustomer', { type: 'select' }) }]}
      />
    </PageFrame>
  );
}
