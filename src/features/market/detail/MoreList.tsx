import type { FlashListRef } from '@shopify/flash-list';
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { type ScrollViewProps, StyleSheet, Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { usePager } from '@/ui/list/usePager';
import { textStyles } from '@/ui/theme';
import { getMoreProduct } from '../api';
import { WaterfallList } from '../browse/WaterfallList';
import type { TradeGoodsItem } from '../types';

export interface MoreListHandle {
  scrollTo: (offset: number) => void;
}

interface MoreListProps extends Pick<ScrollViewProps, 'onScroll'> {
  ref?: Ref<MoreListHandle>;
  header: ReactNode;
  stock_code: string;
  onRefresh: () => void;
}

const footer = { end: '已经到底了~', loading: '加载中', above: -1 };

/** The scrolling body of the goods detail: its content, then similar goods. */
export function MoreList({ ref, header, stock_code, onScroll, onRefresh }: MoreListProps) {
  const page = usePage();
  const list = useRef<FlashListRef<TradeGoodsItem>>(null);
  const similar = usePager({
    ask: (paging) => getMoreProduct({ ...paging, stock_code }),
    perPage: 20,
    distance: 0.2,
    spinner: { first: false },
  });
  useImperativeHandle(ref, () => ({ scrollTo: (offset) => list.current?.scrollToOffset({ offset, animated: true }) }));
  return (
    <WaterfallList
      ref={list}
      pager={similar}
      footer={footer}
      ListEmptyComponent={null}
      onScroll={onScroll}
      onRefresh={() => {
        similar.pull();
        onRefresh();
      }}
      card={({ stock_code }) => ({
        onTapItem: () => skipPage(page, 'MyGoodsDetailView', { enter_source: 2, stock_code }),
      })}
      ListHeaderComponent={
        <>
          {header}
          {similar.rows.length > 0 && <Text style={styles.title}>更多相似商品</Text>}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  title: { ...textStyles.title, marginTop: scaleSizeW(36), marginBottom: scaleSizeW(6), textAlign: 'center' },
});
