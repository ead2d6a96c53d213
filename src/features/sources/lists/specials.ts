import type { Page, Reply } from '@/core/request/endpoint';
import type { TradeGoodsItem } from '@/features/market/types';
import { useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';

export const bargains = { data_special_type: 2 };
export const newGoods = (product_launch_days = 30) => ({ data_special_type: 3, product_launch_days });

type Ask = (paging: { page: number; per_page: number }) => Promise<Reply<Page<TradeGoodsItem>>>;

/** The first goods of a list, for a `GoodsStrip`. */
export function usePreview(ask?: Ask) {
  const goods = useRecord({
    ask: ask && (() => ask({ page: 1, per_page: 10 })),
    read: ({ data }): TradeGoodsItem[] => data ?? [],
    isQuiet: true,
  });
  // A purchase takes goods off the market.
  useOthersPaid(goods.reload, 0);
  return goods;
}
