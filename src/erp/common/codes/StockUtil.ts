import type { GoodsWarehouseStock } from './types';

type Stocks = GoodsWarehouseStock[] | null | undefined;
type Counts = Partial<Pick<GoodsWarehouseStock, 'available_stock_num' | 'locked_stock_num'>>;

/** Sellable and locked together. */
export const piecesOf = ({ available_stock_num = 0, locked_stock_num = 0 }: Counts = {}) =>
  Number(available_stock_num) + Number(locked_stock_num);

/** The warehouses that hold pieces of a goods item, locked ones included. */
const usable = (stocks: Stocks) => (stocks ?? []).filter((stock) => piecesOf(stock) > 0);

export const StockUtil = {
  /** Several warehouses hold the goods, so the user first chooses one. */
  isMulStock: (stocks: Stocks) => usable(stocks).length > 1,
  getStockAva: (stocks: Stocks) => usable(stocks)[0] ?? '',
  getStockAvaNum: (stocks: Stocks) => usable(stocks).length,
};
