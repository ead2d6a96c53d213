/*
 * Lists consigned goods in two tabs, unpaid and settled, and starts a settlement from a row of the
 * first. The tab steers both the request and the look of the cards, so the rows on screen must
 * belong to the selected tab. `restart` keeps to that by emptying the list before it loads again;
 * it runs on a tab change and is the callback handed to ConsignMoneyPage.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { cardStyles, NumberLine } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView3 } from '@/erp/common/list/TabView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { consignPaymentList, getConsignPaymentCount } from '../api';
import { MoneyFilter4, withCopies } from '../filters';
import { DueTag } from '../labels';
import { ConsignGoods, ConsignSum } from '../settlement/cards';
import type { ConsignSettleRecord } from '../types';

/** Consigned goods that have been sold: those whose owners are still to be paid, and the settled ones. */
export default function ConsignMoneyListPage({ route }: ScreenProps<'ConsignMoneyListPage'>) {
  const page = usePage();
  const [tab, setTab] = useState(0);
  const [canSeeCost] = usePermission('is_show_cost');
  // Undefined until the first counts arrive, hence the optional chaining where the tabs read them.
  const [counts, recount] = useCounts<Record<'unpaid_count' | 'paid_count', number>>();
  const { pager, search, drawer } = useSearchedList<ConsignSettleRecord>({
    // Rows are told apart by their order number here, so it has to be unique within the list.
    idOf: ({ order_no }) => order_no,
    focus: 'quiet',
    ask: (paging, filter, keyword) => {
      // Counts are asked for along with the first page, so scrolling on doesn't repeat the
      // request. Neither filter nor keyword is passed, so the request is the same whatever is
      // being searched.
      if (paging.page === 1) recount(getConsignPaymentCount({}));
      // `status` counts from 1: tab 0 asks for 1, the unpaid goods, and tab 1 for 2, the settled
      // ones. Standing after the filter fields, it can't be replaced by one of them.
      return consignPaymentList({ ...paging, ...withCopies(filter), status: tab + 1, keyword });
    },
  });
  // If the old rows stayed until the answer came, goods already settled would show the tag and the
  // button of the unpaid tab, since both go by the tab and not by the row.
  const restart = () => {
    pager.setRows([]);
    pager.reload();
  };
  const isDue = tab === 0;

  return (
    <PageFrame title="寄卖结款" rightTitle="结款明细" rightAction={() => skipPage(page, 'ConsignBillListPage')}>
      <SearchView {...search} placeholder="编码、商品名、客户名" />
      <TabView3
        tabs={['待结款', '已结款']}
        tabIndex={tab}
        tabNum={[counts?.unpaid_count, counts?.paid_count]}
        onTap={(index) => {
          setTab(index);
          restart();
        }}
      />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <View style={cardStyles.card}>
            <NumberLine label="编码:" number={item.goods_stock_code}>
              <DueTag isDue={isDue} verb="结款" />
            </NumberLine>
            <ConsignGoods item={item} canSeeCost={canSeeCost} place="list" />
            <ConsignSum item={item} isDue={isDue} />
            {isDue && (
              <View style={cardStyles.foot}>
                <View style={cardStyles.end}>
                  <MainButton
                    isSmall
                    title="去结款"
                    onPress={() => skipPage(page, 'ConsignMoneyPage', { goods: item, callback: restart })}
                  />
                </View>
              </View>
            )}
          </View>
        )}
      />
      <MoneyFilter4 {...drawer} selectData={route.params?.selectData} />
    </PageFrame>
  );
}
