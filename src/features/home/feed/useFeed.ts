/*
 * Keeps a pager for every home tab and stores their first pages on the device, so the next start
 * has rows before the network answers. `source` wraps each pager's `ask` and copies good first
 * pages into `fresh`, which is then saved whole. On mount the stored rows fill the pagers that
 * have no newer ones, and `isRestored` then tells the list it may draw.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { sessionMark } from '@/core/account/account';
import { type ContentRow, getIdenDictList } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import type { Paging } from '@/core/request/endpoint';
import { isOk } from '@/core/request/outcome';
import { LogUtil, StorageUtil } from '@/core/storage';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { useSignal } from '@/core/useSignal';
import { getPostList } from '@/features/community/api';
import { withLikes } from '@/features/community/shared/likes';
import type { CommunityPost } from '@/features/community/types';
import { getFranchiseeGoodsList, getShopList, getTradeGoodsList } from '@/features/market/api';
import { goodsCursor } from '@/features/market/shared/useMarketList';
import type { ShopCard, TradeGoodsItem } from '@/features/market/types';
import { getCheckRankList, type RankRow } from '@/features/prices/api';
import type { Pager, PagerOptions } from '@/ui/list/pager';
import { usePager } from '@/ui/list/usePager';

export type HomeFeedTab = 1 | 2 | 3 | 4 | 5 | 6;

export const feedTabs: { id: HomeFeedTab; title: string }[] = [
  { id: 1, title: '好货' },
  { id: 2, title: '店铺' },
  { id: 3, title: '社区' },
  { id: 4, title: '行情' },
  { id: 5, title: '干货' },
  { id: 6, title: '加盟' },
];

const cacheKey = 'homeListObjRef';
type FirstPages = Partial<Record<HomeFeedTab, unknown[]>>;

const afterLastGoods = { end: 'short', cursor: goodsCursor } as const;

/** The hottest bags of all brands, in the form of a paged list. */
async function askRanking(paging: Paging) {
  const reply = await getCheckRankList({
    ...paging,
    category_id: categoryIds.bags,
    brand_id: 0,
    type: 1,
    date_period_type: 3,
  });
  // The rows lie inside the first group of the reply. They are lifted to `data.data`, where the
  // wrapper in `source` reads them; no group gives an empty list. A missing reply is passed on
  // unchanged.
  return reply && { ...reply, data: { data: reply.data?.[0]?.rank_list ?? [] } };
}

const askFranchisees = (paging: Paging) => getFranchiseeGoodsList({ ...paging, data_special_type: 4 });

/** A pager for each tab, started when its tab is first shown. Until its answer comes, it holds its last first page. */
export function useFeed(tab: HomeFeedTab) {
  const [isRestored, setIsRestored] = useState(false);
  const fresh = useRef<FirstPages>({});

  const source = <T>(id: HomeFeedTab, options: PagerOptions<T>) => ({
    ...options,
    manual: true,
    async ask(params: Parameters<PagerOptions<T>['ask']>[0]) {
      // The session may change while the request is out. Comparing the mark from before with the
      // one after keeps rows asked for in one session from being stored during the next.
      const mark = sessionMark();
      const reply = await options.ask(params);
      // A request that carries `sort_val` continues a list, so it doesn't count as a first page
      // even if its number is 1.
      if (mark === sessionMark() && isOk(reply) && params.page === 1 && !('sort_val' in params)) {
        fresh.current[id] = reply.data?.data ?? [];
        // Not awaited: the rows reach the pager without waiting for the disk, and a failed write
        // is merely logged.
        StorageUtil.save(cacheKey, fresh.current).catch(LogUtil.e);
      }
      return reply;
    },
  });

  const posts = usePager(
    source<CommunityPost>(3, { ask: (paging) => withLikes('post', getPostList({ ...paging, order_type: 2 })) }),
  );
  // These are hooks, so all of them run on every render in the same order, whichever tab is shown.
  // Choosing by `tab` has to come afterwards.
  const pagers = {
    1: usePager(source<TradeGoodsItem>(1, { ask: getTradeGoodsList, ...afterLastGoods })),
    2: usePager(source<ShopCard>(2, { ask: getShopList })),
    3: posts,
    4: usePager(source<RankRow>(4, { ask: askRanking, idOf: ({ spu_id }) => spu_id, perPage: 20, end: 'short' })),
    5: usePager(source<ContentRow>(5, { ask: getIdenDictList })),
    6: usePager(source<TradeGoodsItem>(6, { ask: askFranchisees, ...afterLastGoods })),
  };
  const pager = pagers[tab] as Pager<unknown>;

  useAsyncEffect(async () => {
    const stored = (await StorageUtil.get<FirstPages>(cacheKey)) ?? {};
    for (const { id } of feedTabs) {
      const rows = stored[id];
      // The network can be quicker than storage; a tab that already has fresh rows keeps them.
      if (Array.isArray(rows) && !fresh.current[id]) (pagers[id] as Pager<unknown>).setRows(rows);
    }
    // Fresh pages win over stored ones: stored {1: A, 3: B} with fresh {1: C} gives {1: C, 3: B}.
    // Without this merge the next save would drop tab 3.
    fresh.current = { ...stored, ...fresh.current };
    setIsRestored(true);
  }, []);

  const start = useEffectEvent((_shown: HomeFeedTab) => {
    // Page 0 means nothing has been loaded, so coming back to a tab doesn't ask again, nor does
    // switching to and fro during a load.
    if (pager.place.page === 0 && !pager.loading) pager.reload({ spinner: false });
  });
  useEffect(() => start(tab), [tab]);
  useSignal('tradeAccessChanged', () => {
    // Tabs that were never answered are left alone, since they ask when first shown.
    for (const id of [1, 6] as const) if (pagers[id].answered) pagers[id].refresh();
  });
  useSignal('postPublished', () => posts.answered && posts.reload({ spinner: false }));

  return { pager, setPosts: posts.setRows, isRestored };
}
