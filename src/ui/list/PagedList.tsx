import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
} from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { whileTyping } from '../form/whileTyping';
import { LoadFailure } from '../page/LoadFailure';
import { EmptyUi3, EmptyUrlUi } from './EmptyUi';
import { RetryFooter } from './ListFooter';
import { PullDown } from './PullDown';
import type { Pager } from './pager';

interface FooterTexts {
  end: string;
  loading: string;
  /** The end is told only under more rows than this. */
  above?: number;
}

export const plainFooter: FooterTexts = { end: '已经到底了~', loading: '加载中...' };
export const cheerfulFooter: FooterTexts = { end: '到底啦～', loading: '加载中' };

export interface PagedListProps<T> extends Omit<FlashListProps<T>, 'data' | 'onRefresh'> {
  ref?: Ref<FlashListRef<T>>;
  pager: Pager<T>;
  /** In the place of `pager.pull`, for owners that refresh something else with the list. */
  onRefresh?: () => void;
  /** Shown once it is certain that there are no rows; a list that could not be loaded offers another try. */
  empty?: ReactElement | null;
  footer?: FooterTexts | null;
  footerStyle?: StyleProp<TextStyle>;
  /** Long lists of rows without state of their own scroll more smoothly when rows are used again for others. */
  recycles?: boolean;
}

/** Without this, the list would keep its place when rows come in above, and hide them. */
const keepsNothing = { disabled: true };

const idOf = (row: unknown) => (row as { id?: unknown }).id;

/** A key for each row. Ids may repeat, so a count goes with them; an index would change when rows are taken out. */
function keysOf(rows: readonly unknown[]) {
  const seen = new Map<unknown, number>();
  return rows.map((row) => {
    const id = idOf(row);
    const count = seen.get(id) ?? 0;
    seen.set(id, count + 1);
    return `${id}_${count}`;
  });
}

/** Draws the rows of a pager: loads on near the end, refreshes when pulled down, and says when there is no more. */
export function PagedList<T>({
  ref,
  pager,
  empty = EmptyUrlUi(),
  footer = plainFooter,
  footerStyle,
  recycles = false,
  style,
  onScroll,
  onRefresh = pager.pull,
  ...props
}: PagedListProps<T>) {
  const { rows, distance } = pager;
  const keys = keysOf(rows);
  const isSettled = pager.answered && !pager.loading && !pager.loadingMore;
  const hasFooter = rows.length > (footer?.above ?? 0) || (rows.length > 0 && !pager.atEnd) || pager.isResting;
  const place = props.ListHeaderComponent ? 'underHead' : 'list';
  const nothing = pager.hasFailed ? (
    <LoadFailure
      place={place}
      text={pager.reason ?? '加载失败，请稍后重试'}
      isRefused={Boolean(pager.reason)}
      onRetry={onRefresh}
    />
  ) : pager.isResting ? (
    <EmptyUi3 msg="暂未找到符合的内容" />
  ) : (
    empty
  );

  // After a failure the page is asked for again when the user comes back to the end, not when the list is just redrawn.
  const hasLeftEnd = useRef(false);
  const reachEnd = () => {
    if (pager.hasFailed && !hasLeftEnd.current) return;
    hasLeftEnd.current = false;
    pager.next();
  };
  const lastOffset = useRef(0);
  const watch = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
    const isFar = contentOffset.y + layoutMeasurement.height * (1 + distance) < contentSize.height;
    // In a short list nobody gets far from the end, so that scrolling back at all is enough.
    if (isFar || contentOffset.y < lastOffset.current) hasLeftEnd.current = true;
    else if (hasLeftEnd.current) reachEnd();
    lastOffset.current = contentOffset.y;
    onScroll?.(event);
  };

  const list = useRef<FlashListRef<T>>(null);
  useImperativeHandle(ref, () => list.current as FlashListRef<T>);
  useEffect(() => {
    if (pager.tops) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [pager.tops]);

  return (
    <FlashList
      ref={list}
      data={rows}
      keyExtractor={(_, index) => keys[index] ?? String(index)}
      maxItemsInRecyclePool={recycles ? undefined : 0}
      showsVerticalScrollIndicator={false}
      {...whileTyping}
      maintainVisibleContentPosition={keepsNothing}
      refreshControl={<PullDown refreshing={pager.pulling} onRefresh={onRefresh} />}
      onScroll={watch}
      onEndReached={reachEnd}
      onEndReachedThreshold={distance}
      ListEmptyComponent={isSettled ? nothing : null}
      ListFooterComponent={footer && hasFooter ? <Footer pager={pager} texts={footer} style={footerStyle} /> : null}
      {...props}
      style={[styles.list, style]}
    />
  );
}

interface FooterProps {
  pager: Pick<Pager<unknown>, 'atEnd' | 'loadingMore' | 'hasFailed' | 'isResting' | 'retry'>;
  texts: FooterTexts;
  style?: StyleProp<TextStyle>;
}

function Footer({ pager, texts, style }: FooterProps) {
  const canRetry = pager.hasFailed && !pager.atEnd && !pager.loadingMore;
  if (canRetry) return <RetryFooter onPress={pager.retry} />;
  if (pager.isResting && !pager.loadingMore) return <RetryFooter text="点击继续查找" onPress={pager.retry} />;
  const text = pager.atEnd ? texts.end : pager.loadingMore ? texts.loading : ' ';
  return <Text style={[styles.footer, style]}>{text}</Text>;
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  footer: {
    marginTop: scaleSizeW(20),
    marginBottom: scaleSizeW(10),
    color: '#808C98',
    fontSize: scaleSizeW(20),
    textAlign: 'center',
  },
});
