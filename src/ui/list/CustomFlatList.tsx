import type { FlashListProps } from '@shopify/flash-list';
import { type ReactElement, type Ref, useEffect, useEffectEvent, useImperativeHandle } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import type { Page, Reply } from '@/core/request/endpoint';
import { PagedList } from './PagedList';
import { PullDown } from './PullDown';
import type { PageParams, PagerPlace } from './pager';
import { usePager } from './usePager';

export interface CustomFlatListRef<T> {
  getPager(): PagerPlace;
  setPager(place: PagerPlace): void;
  getListData(): T[];
  setListData(rows: T[] | ((rows: T[]) => T[])): void;
  /** Starts again from page 1; what `extra` adds goes with the later pages too. */
  onRefresh(loading?: boolean, extra?: Record<string, unknown>): void;
}

interface CustomFlatListProps<T> extends Omit<FlashListProps<T>, 'data' | 'onRefresh' | 'ListEmptyComponent'> {
  ref?: Ref<CustomFlatListRef<T>>;
  /** Adds the screen's filters to the parameters and asks its endpoint for one page. */
  getList?: (params: PageParams & Record<string, unknown>) => Promise<Reply<Page<T>>>;
  per_page?: number;
  /** "flashList" is for long lists whose rows keep no state. */
  list_type?: string;
  footer_text_style?: StyleProp<TextStyle>;
  /** Drawn without rows; `mounted` tells whether an answer has come. */
  ListEmptyComponent?: (state: { mounted: boolean }) => ReactElement | null;
  onListDataChange?: (rows: T[]) => void;
  /** Rows of the screen itself, for a list without `getList`. */
  data?: T[];
  /** In the place of the list's own refresh; false: it can't be pulled down. */
  onRefresh?: (() => void) | false | null;
}

const noPages = async () => ({ code: 0, data: { data: [], current_page: 1, last_page: 1 } });

/** A paged list that a screen gives only its endpoint and its row. */
export function CustomFlatList<T>(props: CustomFlatListProps<T>) {
  const { ref, getList, per_page, list_type, footer_text_style, ListEmptyComponent, ...rest } = props;
  const { onListDataChange, onRefresh, refreshing, data, ...listProps } = rest;
  const pager = usePager<T, Record<string, unknown>>({ ask: getList ?? noPages, perPage: per_page });

  useImperativeHandle(ref, () => ({
    getPager: () => pager.place,
    setPager: (place) => Object.assign(pager.place, place),
    getListData: () => pager.rows,
    setListData: pager.setRows,
    onRefresh: (loading = false, { per_page: perPage, ...fields } = {}) =>
      void pager.reload({ spinner: loading, fields, perPage: perPage as number | undefined }),
  }));

  const tellOwner = useEffectEvent((rows: T[]) => {
    onListDataChange?.(rows);
  });
  useEffect(() => tellOwner(pager.rows), [pager.rows]);

  const pullDown = onRefresh ? <PullDown refreshing={Boolean(refreshing)} onRefresh={onRefresh} /> : undefined;
  const mounted = pager.answered && !pager.loading;
  const isOwnPull = getList && onRefresh === undefined;

  return (
    <PagedList
      pager={data ? { ...pager, rows: data } : pager}
      recycles={list_type === 'flashList'}
      footer={getList ? undefined : null}
      footerStyle={footer_text_style}
      {...(ListEmptyComponent && { ListEmptyComponent: ListEmptyComponent({ mounted }) })}
      {...(!isOwnPull && { refreshControl: pullDown })}
      {...listProps}
    />
  );
}
