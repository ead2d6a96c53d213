import { type ReactElement, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Page, Reply } from '@/core/request/endpoint';
import { isOk } from '@/core/request/outcome';
import { LogUtil } from '@/core/storage';
import { ListFooter, RetryFooter } from './ListFooter';
import { PagedList, type PagedListProps } from './PagedList';
import { PullDown } from './PullDown';
import { lastPageOf } from './pages';
import { usePager } from './usePager';

export interface PagedListState<T> {
  list: T[];
  total: number;
  isLast: boolean;
  nextPage: number;
}

export interface PaginationListRef<T> {
  reload(): void;
  /** `reload` and then `finishRefresh`. */
  refresh(): void;
  mutate(state: PagedListState<T>): void;
  /** Nothing before the first answer. */
  getData(): PagedListState<T> | undefined;
}

interface PaginationListProps<T> {
  ref?: Ref<PaginationListRef<T>>;
  /** Keep it in the screen's state: every new record, an equal one too, loads the list again. */
  params?: object;
  requestFunction: (params: never) => Promise<Reply<Page<T>>>;
  renderItem: (row: { item: T; index: number }) => ReactElement | null;
  PAGE_SIZE?: number;
  listProps?: Partial<PagedListProps<T>>;
  finishRefresh?: () => void;
  otherRefresh?: () => void;
  manual?: boolean;
  onBefore?: () => void;
  onSuccess?: (page: PagedListState<T>) => void;
  onError?: (error: unknown) => void;
  onFinally?: (outcome: unknown) => void;
  emptyStyle?: StyleProp<ViewStyle>;
  shouldScrollToTop?: boolean;
}

const noParams = {};
const noRows: never[] = [];

/** Empty conditions aren't sent; the number 0 is a value. */
const withoutEmpty = (params: object) =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => value === 0 || Boolean(value)));

/** A paged list that follows a record of conditions. */
export function PaginationList<T>(props: PaginationListProps<T>) {
  const { ref, params = noParams, renderItem, PAGE_SIZE = 10, shouldScrollToTop = true } = props;
  const newest = useRef(0);

  const pager = usePager<T>({
    perPage: PAGE_SIZE,
    manual: props.manual,
    ask: async ({ page, per_page }) => {
      newest.current += 1;
      const own = newest.current;
      const settle = (report: () => void, outcome: unknown) => {
        if (own !== newest.current) return;
        report();
        props.onFinally?.(outcome);
      };
      props.onBefore?.();
      try {
        const reply = await props.requestFunction(withoutEmpty({ page, per_page, ...params }) as never);
        if (!isOk(reply) || !reply.data) throw reply;
        const { data = [], total = (page - 1) * per_page + data.length } = reply.data;
        const isLast = page >= lastPageOf(reply.data, { page, per_page });
        const record = { list: data, total, isLast, nextPage: page + 1 };
        settle(() => props.onSuccess?.(record), record);
        return reply;
      } catch (error) {
        LogUtil.e(error);
        settle(() => props.onError?.(error), error);
        throw error;
      }
    },
  });

  const refresh = (toTop = false) => {
    pager.reload({ toTop });
    props.finishRefresh?.();
  };
  useImperativeHandle(ref, () => ({
    reload: () => void pager.reload(),
    refresh: () => refresh(),
    mutate: ({ list: rows, total, isLast, nextPage }) => {
      Object.assign(pager.place, { page: nextPage - 1, is_last_page: isLast });
      pager.setRows(rows, total);
    },
    getData: () => {
      const { rows, total, atEnd, place } = pager;
      return place.page || rows.length ? { list: rows, total, isLast: atEnd, nextPage: place.page + 1 } : undefined;
    },
  }));

  const shownParams = useRef(params);
  const follow = useEffectEvent(() => {
    if (shownParams.current === params) return;
    shownParams.current = params;
    refresh(shouldScrollToTop);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the record itself is what changes.
  useEffect(() => follow(), [params]);

  const { loading, loadingMore, atEnd } = pager;
  const rows = loading ? noRows : pager.rows;
  // The list itself says then that it could not be loaded.
  const hasNothing = pager.hasFailed && !loading && rows.length === 0;
  const pullDown = () => {
    refresh();
    props.otherRefresh?.();
  };
  return (
    <PagedList
      pager={{ ...pager, rows }}
      renderItem={renderItem}
      empty={null}
      onRefresh={pullDown}
      refreshControl={<PullDown refreshing={false} onRefresh={pullDown} />}
      ListFooterComponent={
        hasNothing ? null : pager.hasFailed && rows.length > 0 && !loadingMore && !atEnd ? (
          <RetryFooter onPress={pager.retry} />
        ) : (
          <ListFooter
            list={rows}
            loading={loading || !(pager.answered || props.manual)}
            loadingMore={loadingMore}
            noMore={atEnd && !loading}
            emptyStyle={props.emptyStyle}
          />
        )
      }
      {...props.listProps}
    />
  );
}
