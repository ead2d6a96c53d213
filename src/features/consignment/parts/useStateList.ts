import { omitBy } from 'es-toolkit/object/omitBy';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import type { Reply } from '@/core/request/endpoint';
import type { FilterDrawerResult } from '@/erp/common/filter/types';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import type { PageParams, PagerOptions } from '@/ui/list/pager';
import type { UsePagerOptions } from '@/ui/list/usePager';
import type { StateTab } from '../rules';

/** What the drawer, the search bar and the tab say. */
type Conditions = { keyword?: string; status?: number };

interface StateListOptions<T, C> extends Omit<UsePagerOptions<T>, 'ask'> {
  tabs?: readonly StateTab[];
  ask: (query: Conditions & PageParams) => ReturnType<PagerOptions<T>['ask']>;
  /** Asked beside each first page. */
  count?: (conditions: Conditions, paging: PageParams) => Promise<Reply<C>>;
  /** `count` is asked beside each further page too. */
  countsEachPage?: boolean;
  /** Every reload takes the text that stands in the search field, not only a tap on "搜索". */
  takesTyped?: boolean;
  /** Emptying the search field loads nothing. */
  clearsQuietly?: boolean;
  /** Turns the drawer's result into request fields. */
  readFilter?: (result: FilterDrawerResult) => FilterDrawerResult;
}

/** A searched list with tabs by state and their counts. */
export function useStateList<T, C extends object = object>(options: StateListOptions<T, C>) {
  const { tabs = [], ask, count, countsEachPage, takesTyped, clearsQuietly, ...others } = options;
  const [tabIndex, setTabIndex] = useState(0);
  const [counts = {} as Partial<C>, recount] = useCounts<C>();

  const { pager, search, drawer } = useSearchedList<T>({
    failed: 'again',
    ...others,
    waitsForSearch: !takesTyped,
    onReload: Keyboard.dismiss,
    ask(paging, filter, keyword) {
      // A section that was emptied again narrows nothing.
      const conditions = { ...omitBy(filter, (value) => value === ''), keyword, status: tabs[tabIndex]?.status };
      if (count && (countsEachPage || paging.page === 1)) recount(count({ ...conditions }, paging));
      return ask({ ...conditions, ...paging });
    },
  });

  return {
    pager,
    counts,
    refresh: () => void pager.refresh(),
    tabBar: {
      tabs,
      tabIndex,
      onTap: (index: number) => {
        setTabIndex(index);
        pager.setRows([]);
        pager.reload();
      },
    },
    search: { ...search, ...(clearsQuietly && { onTapClear: () => search.onChangeText('') }) },
    drawer,
  };
}

/** For an endpoint that answers either a page or all rows at once. */
export async function asPage<T>(call: Promise<Reply<T[] | { data: T[] }>>) {
  const reply = await call;
  return reply && { ...reply, data: Array.isArray(reply.data) ? { data: reply.data, last_page: 1 } : reply.data };
}
