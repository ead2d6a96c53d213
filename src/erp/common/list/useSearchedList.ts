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
  /** The same as request fields, where the endpoint's names aren't those of the drawer. */
  startFields?: FilterDrawerResult;
  /** Turns the drawer's result into request fields. */
  readFilter?: (result: FilterDrawerResult) => FilterDrawerResult;
  /** A word counts once it was searched for; else from the next reload on, whatever starts that. */
  waitsForSearch?: boolean;
  /** The user has searched by word or by code. */
  onSearch?: () => void;
  onFilter?: (result: FilterDrawerResult) => void;
  /** Comes before each reload by the search bar or the drawer. */
  onReload?: () => void;
}

/** A paged list with what stands around it: `search` belongs to its search bar, `drawer` to its filter. */
export function useSearchedList<T>(given: SearchedListOptions<T>) {
  const { ask, start, startFields, readFilter, waitsForSearch, onSearch, onFilter, onReload, ...options } = given;
  const page = usePage();
  const [text, setText] = useState('');
  const [searched, setSearched] = useState('');
  const [filter, setFilter] = useState<FilterDrawerResult>(() => startFields ?? toResult([], start ?? {}));
  const [isFiltering, setIsFiltering] = useState(false);
  const pager = usePager<T>({
    failed: 'stop',
    ...options,
    ask: (paging) => ask(paging, filter, (waitsForSearch ? searched : text) || undefined),
  });
  const reload = () => {
    onReload?.();
    pager.reload();
  };
  const showFor = (word: string) => {
    setText(word);
    setSearched(word);
    reload();
  };
  const searchFor = (word: string) => {
    onSearch?.();
    showFor(word);
  };
  return {
    pager,
    /** For conditions that another part of the screen replaces; the list isn't loaded anew by that. */
    setFilter,
    search: {
      value: text,
      onChangeText: setText,
      onTapSearch: () => searchFor(text),
      onTapClear: () => (waitsForSearch && !searched ? setText('') : showFor('')),
      onTapScan: () => skipPage(page, 'ScanQRCode', { callback: ({ code }) => searchFor(code) }),
      filter,
      onTapFilter: () => setIsFiltering(!isFiltering),
    },
    drawer: {
      selectData: start,
      visible: isFiltering,
      handleCancel: () => setIsFiltering(false),
      handleConfirm: (result: FilterDrawerResult) => {
        setFilter(readFilter?.(result) ?? result);
        setIsFiltering(false);
        onFilter?.(result);
        reload();
      },
    },
  };
}
