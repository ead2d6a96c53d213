/*
 * Lists the goods that belong to the user's own phone number, by state, with counts on the tabs
 * and a way to the income statistics. `useStateList` does the paging and searching; this screen
 * supplies the two requests and renames the search text.
 */
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { PageFrame } from '@/ui/page/PageFrame';
import { consignCount, consignGoodsList } from '../api';
import { ConsignItemGoodsUi } from '../consignor/rows';
import { consignorTabs, ownPhone, TabList } from '../consignor/TabList';
import { useStateList } from '../parts/useStateList';
import type { ConsignorGoods, ConsignorStatistics } from '../types';

const tabs = consignorTabs('寄卖中');

/** The goods that the user has left at a chain store. */
export default function ConsignSaleGoodsListPage() {
  const page = usePage();
  const list = useStateList<ConsignorGoods, ConsignorStatistics>({
    tabs,
    takesTyped: true,
    // `phone` comes after the spread so that nothing in the query can replace it. No keyword is
    // sent as an empty title.
    ask: async ({ keyword = '', ...query }) =>
      consignGoodsList({ ...query, goods_title: keyword, phone: await ownPhone() }),
    count: async () => consignCount({ phone: await ownPhone() }),
  });
  const openStatistics = async () => openPage(page, 'ConsignSaleStatisticPage', { phone: await ownPhone() });
  return (
    <PageFrame isCustom title={tabs[list.tabBar.tabIndex]?.name} rightTxt="收益统计" onTapCustom={openStatistics}>
      <TabList list={list} counts={list.counts} searchText="查询" Row={ConsignItemGoodsUi} />
    </PageFrame>
  );
}
