import { omitBy } from 'es-toolkit/object/omitBy';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import type { FilterDrawerResult } from '@/erp/common/filter/types';
import { useCounts } from '@/erp/common/list/useCounts';
import type { PageParams, PagerOptions } from '@/ui/list/pager';
import { type UsePagerOptions, usePager } from '@/ui/list/usePager';
import type { StateTab } from '../rules';

/** What the drawer, the search bar and the tab say. */
type Conditions = { keyword?: string; status?: number };

interface StateListOptions<T, C> extends Omit<UsePagerOptions<T>, 'ask'> {
  tabs?: readonly StateTab[];
  ask: (query: Conditions & PageParams) => ReturnType<PagerOptions<T>['ask']>;
  /** Asked beside each first page. */
  count?: (conditions: Conditions, paging: PageParams) => Promise<Reply<C>>;
  /** And beside each further page. */
  countsEachPage?: boolean;
  /** A text counts from the next reload on, whatever starts it; else only once it was searched for. */
  takesTyped?: boolean;
  /** Emptying the search field loads nothing. */
  clearsQuietly?: boolean;
  /** Turns the drawer's result into request fields. */
  readFilter?: (result: FilterDrawerResult) => FilterDrawerResult;
}

/** A paged list with tabs by state and their counts, a search bar and a filter drawer. */
export function useStateList<T, C extends object = object>(options: StateListOptions<T, C>) {
  const { tabs = [], ask, count, countsEachPage, takesTyped, clearsQuietly, readFilter, ...paged } = options;
  const page = usePage();
  const [tabIndex, setTabIndex] = useState(0);
  const [text, setText] = useState('');
  const [searched, setSearched] = useState('');
  const [filter, setFilter] = useState<FilterDrawerResult>({});
  const [isFiltering, setIsFiltering] = useState(false);
  const [counts = {} as Partial<C>, recount] = useCounts<C>();

  const conditions = {
    // A section that was emptied again narrows nothing.
    ...omitBy(filter, (value) => value === ''),
    keyword: (takesTyped ? text : searched) || undefined,
    status: tabs[tabIndex]?.status,
  };
  const pager = usePager<T>({
    ...paged,
    ask: (paging) => {
      if (count && (countsEachPage || paging.page === 1)) recount(count({ ...conditions }, paging));
      return ask({ ...conditions, ...paging });
    },
  });

  const searchFor = (next: string) => {
    Keyboard.dismiss();
    setText(next);
    setSearched(next);
    pager.reload();
  };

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
    search: {
      value: text,
      onChangeText: setText,
      onTapSearch: () => searchFor(text),
      onTapClear: () => (!clearsQuietly && (takesTyped || searched) ? searchFor('') : setText('')),
      onTapScan: () => skipPage(page, 'ScanQRCode', { callBack: ({ code }) => searchFor(code) }),
      onTapFilter: () => setIsFiltering(!isFiltering),
      filter,
    },
    drawer: {
      visible: isFiltering,
      handleCancel: () => setIsFiltering(false),
      handleConfirm: (result: FilterDrawerResult) => {
        setFilter(readFilter?.(result) ?? result);
        setIsFiltering(false);
        pager.reload();
      },
    },
  };
}

/** For an endpoint that answers either a page or all rows at once. */
export async function asPage<T>(call: Promise<Reply<T[] | { data: T[] }>>) {
  const reply = await call;
  return reply && { ...reply, data: Array.isArray(reply.data) ? { data: reply.data, last_page: 1 } : reply.data };
}
