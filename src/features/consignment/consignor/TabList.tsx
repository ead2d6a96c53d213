import type { ReactElement } from 'react';
import { SessionStore } from '@/core/account/session';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { PagedList } from '@/ui/list/PagedList';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors } from '@/ui/theme';
import type { useStateList } from '../parts/useStateList';
import type { ConsignorGoods, ConsignorGoodsStatus, ConsignorStatistics } from '../types';

/** The consignor is always the account that is signed in. */
export const ownPhone = async () => (await SessionStore.getUserPhone()) ?? '';

export const consignorTabs = (onSale: string) => [
  { name: onSale, status: 1 },
  { name: '已售出', status: 3 },
  { name: '已退回', status: 2 },
];

interface TabListProps {
  list: ReturnType<typeof useStateList<ConsignorGoods>>;
  counts?: ConsignorStatistics;
  searchText?: string;
  Row: (props: { item: ConsignorGoods }) => ReactElement;
}

/** A private consignor's goods under their search bar and tabs. */
export function TabList({ list: { pager, search, tabBar }, counts, searchText, Row }: TabListProps) {
  const page = usePage();
  const tabs = tabBar.tabs.map(({ name, status }, id) => ({
    id,
    title: name,
    count: counts?.[status as ConsignorGoodsStatus],
  }));
  return (
    <>
      <SearchView5 {...search} searchText={searchText} placeholder="输入关键词搜索" />
      <TopTabs
        showCount
        tabs={tabs}
        fontActiveColor={colors.accent}
        activeColor={colors.accent}
        tabClick={({ id }) => tabBar.onTap(id)}
      />
      <PagedList recycles pager={pager} renderItem={({ item }) => <Row item={item} />} />
      <ButtonBar buttons={[{ title: '联系客服', onPress: () => skipPage(page, 'ConsignSaleServePage') }]} />
    </>
  );
}
