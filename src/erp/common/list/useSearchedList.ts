import { useState } from 'react';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { PageParams, PagerOptions } from '@/ui/list/pager';
import { type UsePagerOptions, usePager } from '@/ui/list/usePager';
import { toResult } from '../filter/result';
import type { FilterDrawerResult, FilterSelection } from '../filter/types';

interface SearchedListOptions<T> extends Omit<UsePagerOptions<T>, 'ask'> {
  /** Asks for one page with what the drawer and the search bar say. */
  ask: (paging: PageParams, filter: FilterDrawerResult, keyword?: string) => ReturnType<PagerOptions<T>['ask']>;
  /** What the list is filtered by when it opens, such as `{ staff_id: { id, name } }`; the drawer marks it. */
  start?: FilterSelection;
}

/** A paged list with what stands around it: `search` belongs to its search bar, `drawer` to its filter. */
export function useSearchedList<T>({ ask, start, ...options }: SearchedListOptions<T>) {
  const page = usePage();
  const [text, setText] = useState('');
  const [filter, setFilter] = useState<FilterDrawerResult>(() => toResult([], start ?? {}));
  const [isFiltering, setIsFiltering] = useState(false);
  const pager = usePager<T>({
    failed: 'stop',
    ...options,
    ask: (paging) => ask(paging, filter, text || undefined),
  });
  const searchFor = (next: string) => {
    setText(next);
    pager.reload();
  };
  return {
    pager,
    search: {
      value: text,
      onChangeText: setText,
      onTapSearch: () => void pager.reload(),
      onTapClear: () => searchFor(''),
      onTapScan: () => skipPage(page, 'ScanQRCode', { callback: ({ code }) => searchFor(code) }),
      filter,
      onTapFilter: () => setIsFiltering(!isFiltering),
    },
    drawer: {
      selectData: start,
      visible: isFiltering,
      handleCancel: () => setIsFiltering(false),
      handleConfirm: (result: FilterDrawerResult) => {
        setFilter(result);
        setIsFiltering(false);
        pager.reload();
      },
    },
  };
}
