import { useRef, useState } from 'react';
import type { Page, Reply } from '@/core/request/endpoint';
import { dataOf, isOk } from '@/core/request/outcome';
import { useSignal } from '@/core/useSignal';
import { getTradeCategory } from '@/erp/common/api';
import { type UsePagerOptions, usePager } from '@/ui/list/usePager';
import { useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import type { ShopQuery, TradeGoodsQuery } from '../api';
import type { MarketRow } from '../browse/WaterfallList';
import type { ShopCard, TradeFilterRecord, TradeGoodsItem } from '../types';

export const sortOptions = [
  { title: '默认排序', value: '' },
  { title: '价格升序', value: 'asc' },
  { title: '价格降序', value: 'desc' },
] as const;

export type Sort = (typeof sortOptions)[number]['value'];

/** What the user has chosen above a list. */
export interface MarketChoice {
  /** 0 the goods, 1 the shops. */
  pageIndex: number;
  filter: TradeFilterRecord;
  sort: Sort;
  search: string;
}

interface MarketListOptions extends Pick<UsePagerOptions<MarketRow>, 'focus' | 'manual'> {
  askGoods: (query: TradeGoodsQuery) => Promise<Reply<Page<TradeGoodsItem>>>;
  /** Left out, there are only goods. */
  askShops?: (query: ShopQuery) => Promise<Reply<Page<ShopCard>>>;
  start?: Partial<MarketChoice>;
  /** The goods endpoint takes page numbers, not a cursor. */
  isNumbered?: boolean;
  /** What stands in the search field. Each new list takes it, and its further pages keep it. */
  typed?: string;
}

/** For `usePager` over the goods lists that go on after the last row. */
export const goodsCursor = (row: MarketRow) => ({ sort_val: (row as TradeGoodsItem).sort_val });

export const useTradeCategories = () =>
  useRecord({ ask: () => getTradeCategory({ per_page: 99, page: 1 }), read: ({ data }) => data, isQuiet: true });

/** The state of a `MarketList`: its rows, and the choices that narrow them. The last choice wins. */
export function useMarketList({ askGoods, askShops, start, isNumbered, typed, ...opening }: MarketListOptions) {
  const [choice, setChoice] = useState<MarketChoice>({ pageIndex: 0, filter: {}, sort: '', search: '', ...start });
  const { pageIndex, filter, sort, search } = choice;
  const categories = useTradeCategories();
  const isShops = pageIndex === 1 && askShops !== undefined;
  /** Words just searched for. They may name a shop while the goods show, or goods while the shops do. */
  const newWords = useRef(search);

  const pager = usePager<MarketRow>({
    ...opening,
    distance: 1.5,
    cursor: isShops || isNumbered ? undefined : goodsCursor,
    async ask(paging) {
      const asked = { ...paging, ...(search && { search }) };
      const askTab = (shops: boolean): Promise<Reply<Page<MarketRow>>> =>
        shops && askShops
          ? askShops({ ...asked, ...(filter.category_id && { category_id: filter.category_id }) })
          : askGoods({ ...asked, ...filter, ...(sort && { sort }) });
      const isNew = () => search !== '' && newWords.current === search;
      const reply = await askTab(isShops);
      if (!isNew() || !isOk(reply)) return reply;
      const others = askShops && reply.data?.data?.length === 0 ? await dataOf(askTab(!isShops)) : undefined;
      if (!isNew()) return reply;
      newWords.current = '';
      if (others?.data?.length) choose({ pageIndex: isShops ? 0 : 1 });
      return reply;
    },
  });

  // A purchase takes goods off the market, and a membership opens it.
  useOthersPaid(() => void pager.refresh(), 0);
  useSignal('tradeAccessChanged', () => void pager.refresh());

  /** Starts over; the rows of before go at once, so that none stand under the wrong tab. */
  function choose(change: Partial<MarketChoice>) {
    newWords.current = change.search ?? '';
    setChoice((current) => ({ ...current, search: typed?.trim() ?? current.search, ...change }));
    pager.reload({ spinner: false });
    pager.setRows([]);
  }

  return {
    ...choice,
    pager,
    isShops,
    hasShops: askShops !== undefined,
    categories: categories.data ?? [],
    /** What a search takes along: a category without further conditions is only the tab that was looked at. */
    conditions: Object.keys(filter).some((name) => name !== 'category_id') ? filter : {},
    choose,
    refresh() {
      setChoice((current) => ({ ...current, search: typed?.trim() ?? current.search }));
      pager.pull();
      if (!categories.data) categories.reload();
    },
  };
}

export type MarketListState = ReturnType<typeof useMarketList>;
