import type { ScreenProps } from '@/core/navigation/routes';
import { StockGoodsList } from '../list/StockGoodsList';

/** A small seller's goods, to list, take down and open; or, as the parameters say, to choose from. */
export default function MyStockGoodsListView({ route }: ScreenProps<'MyStockGoodsListView'>) {
  return <StockGoodsList {...route.params} />;
}
