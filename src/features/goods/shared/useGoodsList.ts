import { omitBy } from 'es-toolkit/object/omitBy';
import { isUndefined } from 'es-toolkit/predicate/isUndefined';
import { useRef, useState } from 'react';
import { skipPage } from '@/core/navigation/navigation';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { dataOf, isOk } from '@/core/request/outcome';
import { useSignal } from '@/core/useSignal';
import { type ErpGoodsRecord, erpGoodsDetail, type GoodsPage, type GoodsQuery } from '@/erp/common/api';
import type { FilterDrawerResult } from '@/erp/common/filter/types';
import { formatFilterData } from '@/erp/common/goodsList/filters';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import type { PageParams } from '@/ui/list/pager';
import { useMarks } from '@/ui/list/useMarks';
import { useRecord } from '@/ui/page/useRecord';
import { useHidePrice } from '../list/hidePrice';
import { type SortGroup, sortGroups } from '../list/sorts';
import type { GoodsListParams, GoodsSortCode } from '../types';

interface GoodsListOptions<C> extends GoodsListParams {
  /** Asks for one page; `conditions` are what the drawer, the sort bar and the search bar say. */
  ask: (paging: PageParams, conditions: GoodsQuery) => Promise<Reply<GoodsPage>>;
  /** Asks for the figures over the list, with each first page. */
  count?: (conditions: GoodsQuery) => Promise<Reply<C>>;
  /** The screen's own conditions, such as its tab; they hold over the drawer's. */
  fixed?: GoodsQuery;
  perPage?: number;
  mayRepeat?: boolean;
  kind?: keyof typeof sortGroups;
  /** The user has searched by word or by code. */
  onSearch?: () => void;
  onFilter?: (result: FilterDrawerResult) => void;
  /** Does a goods item that was read again still belong in the list? */
  belongs?: (goods: ErpGoodsRecord) => boolean;
}

export type GoodsList = ReturnType<typeof useGoodsList<object>>;

/** What the workbench's goods lists share: paging, search, sort, filter, the chosen goods and the way to the detail. */
export function useGoodsList<C extends object = object>(options: GoodsListOptions<C>) {
  const { ask, count, fixed, perPage = 20, mayRepeat, kind = 'stock', filterData, selectData } = options;
  const { onSearch, onFilter, belongs } = options;
  const page = usePage();
  const groups: SortGroup[] = sortGroups[kind];
  const [sort, setSort] = useState(groups[0]?.sorts[0] as GoodsSortCode);
  const [openGroup, setOpenGroup] = useState<SortGroup>();
  const [hidePrice, toggleHidePrice] = useHidePrice();
  const [pendingTotal, setPendingTotal] = useState(0);
  // The figures belong to the rows: a word that is still being typed doesn't count yet.
  const [counted, setCounted] = useState<GoodsQuery>();
  const askCounts = count && counted && (() => count(counted));
  const counts = useRecord({ ask: askCounts, isQuiet: true, blank: askCounts && ({} as C) });
  const recount = counts.reload;

  const { pager, setFilter, search, drawer } = useSearchedList<ErpGoodsRecord>({
    perPage,
    mayRepeat,
    failed: 'again',
    start: selectData,
    startFields: filterData ?? {},
    readFilter: formatFilterData,
    onSearch,
    onFilter,
    onReload: () => setOpenGroup(undefined),
    async ask(paging, filter, keyword) {
      const conditions: GoodsQuery = {
        ...filter,
        ...omitBy(fixed ?? {}, isUndefined),
        sort_type: sort.sort_type,
        sort_rule: sort.value,
        ...(keyword && { keyword }),
      };
      if (paging.page === 1) {
        setCounted(conditions);
        recount();
      }
      const reply = await ask(paging, conditions);
      if (isOk(reply)) setPendingTotal(reply.data?.pending_total ?? 0);
      return reply;
    },
  });
  const { change, drop, setRows, refresh, reload: reloadRows } = pager;
  const selection = useMarks(pager);

  const reload = () => {
    setOpenGroup(undefined);
    reloadRows();
  };
  useSignal('erpGoodsListRefresh', () => void refresh());

  // The row in the detail is kept by its id, since the list may be loaded anew below.
  const opened = useRef<number>(undefined);
  const open = ({ id }: ErpGoodsRecord) => {
    const delGoods = () => {
      opened.current = undefined;
      drop(id);
    };
    if (kind === 'recycle') return skipPage(page, 'ErpGoodsDetail', { id, delGoods, delete_status: 1 });
    opened.current = id;
    skipPage(page, 'ErpGoodsDetail', { id, delGoods });
  };
  useComeBack(async () => {
    const id = opened.current;
    opened.current = undefined;
    recount();
    const goods = id !== undefined && (await dataOf(erpGoodsDetail({ id })));
    if (!goods) return;
    if (belongs?.(goods) === false) drop(id);
    else change(id, goods);
  });

  return {
    pager,
    counts: counts.data as Partial<C> | undefined,
    /** Goods that still lack a type or a source. */
    pendingTotal,
    hidePrice,
    selection,
    open,
    reload,
    setFilter,
    /** For a tap on a tab: the rows of the last one go at once. */
    restart() {
      setRows([]);
      reload();
    },
    /** The chosen goods, in the order of choosing. */
    chosen() {
      const byId = new Map(pager.rows.map((goods) => [goods.id, goods]));
      return [...selection].flatMap((id) => byId.get(id) ?? []);
    },
    search,
    drawer,
    sortBar: {
      groups,
      sortData: sort,
      openGroup,
      setOpenGroup,
      onSortSubmit: (next: GoodsSortCode) => {
        setSort(next);
        reload();
      },
      hidePrice,
      toggleHidePrice: kind === 'recycle' ? undefined : toggleHidePrice,
    },
  };
}
