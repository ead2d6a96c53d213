import type { Page, Reply } from '@/core/request/endpoint';
import type { TradeGoodsItem } from '@/features/market/types';
import { useRecord } from '@/ui/page/useRecord';

export const bargains = { data_special_type: 2 };
export const newGoods = (product_launch_days = 30) => ({ data_special_type: 3, product_launch_days });

type Ask = (paging: { page: number; per_page: number }) => Promise<Reply<Page<TradeGoodsItem>>>;

/** The first goods of a list, for a `GoodsStrip`. */
export const usePreview = (ask?: Ask) =>
  useRecord({
    ask: ask && (() => ask({ page: 1, per_page: 10 })),
    read: ({ data }): TradeGoodsItem[] => data ?? [],
    isQuiet: true,
  });
