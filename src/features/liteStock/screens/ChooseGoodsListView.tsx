import { StockGoodsList } from '../list/StockGoodsList';

/** Chooses the goods item whose sale is to be recorded. */
export default function ChooseGoodsListView() {
  return <StockGoodsList forchoose />;
}
