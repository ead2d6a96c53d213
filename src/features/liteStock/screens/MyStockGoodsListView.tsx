import type { ScreenProps } from '@/core/navigation/routes';
import { ShopOnly } from '@/erp/common/ShopOnly';
import { StockGoodsList } from '../list/StockGoodsList';

/** A small seller's goods, to list, take down and open; or, as the parameters say, to choose from. */
export default function MyStockGoodsListView({ route: { params } }: ScreenProps<'MyStockGoodsListView'>) {
  const list = <StockGoodsList {...params} />;
  return params?.forchoose ? <ShopOnly title="选择商品">{list}</ShopOnly> : list;
}
