/*
 * Shows market goods in one of two roles chosen by the route's type: the goods of leased shops for
 * type 1, or else the chain's newest. The type decides the title, the query and a flag handed on
 * to the goods page. Filtering and paging are left to useMarketList, with a fixed category list
 * standing in while it has none of its own.
 */
import { buildSettings } from '@/core/config';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { categoryList } from '@/erp/common/codes/erpGoodsConstants';
import { getTradeGoodsList } from '@/features/market/api';
import { MarketList } from '@/features/market/shared/MarketList';
import { useMarketList } from '@/features/market/shared/useMarketList';
import { PageFrame } from '@/ui/page/PageFrame';
import { last30Days } from '../chain';
import { LeaseContact } from '../lease/LeaseContact';
import { clearOf, Floating } from '../lists/RoundButton';

/** The goods of the leased shops, or the newest of the chain's own. */
export default function LeaseGoodsPage({ route }: ScreenProps<'LeaseGoodsPage'>) {
  const page = usePage();
  // The page can be opened without params; it then shows the chain's goods with no category
  // chosen.
  const { type, category_id } = route.params ?? {};
  const isLease = type === 1;
  const list = useMarketList({
    start: { filter: category_id ? { category_id } : {} },
    // Type 1 asks for shop_type 2, anything else for shop_type 1. Type 2 also adds the last 30
    // days; for other types the spread of false adds no fields.
    askGoods: (query) => getTradeGoodsList({ ...query, shop_type: isLease ? 2 : 1, ...(type === 2 && last30Days()) }),
  });
  return (
    <PageFrame title={isLease ? '租赁商品' : '最新好物'}>
      <MarketList
        contentContainerStyle={clearOf(1)}
        list={list.categories.length > 0 ? list : { ...list, categories: categoryList }}
        card={({ stock_code }) => ({
          // The flag goes out as a number: 1 for leased goods, 0 otherwise.
          onTapItem: () => skipPage(page, 'MyGoodsDetailView', { stock_code, notShowBid: Number(isLease) }),
        })}
      />
      <Floating>
        <LeaseContact convId={buildSettings.leaseListContact} />
      </Floating>
    </PageFrame>
  );
}
