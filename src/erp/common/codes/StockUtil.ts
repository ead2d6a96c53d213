import type { GoodsWarehouseStock } from './types';

type Stocks = GoodsWarehouseStock[] | null | undefined;

/** The warehouses that hold pieces of a goods item, locked ones included. */
const usable = (stocks: Stocks) =>
  (stocks ?? []).filter((stock) => Number(stock.available_stock_num) + Number(stock.locked_stock_num) > 0);

export const StockUtil = {
  /** Several warehouses hold the goods, so the user first chooses one. */
  isMulStock: (stocks: Stocks) => usable(stocks).length > 1,
  getStockAva: (stocks: Stocks) => usable(stocks)[0] ?? '',
  getStockAvaNum: (stocks: Stocks) => usable(stocks).length,
};
