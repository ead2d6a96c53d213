import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { PagedList, type PagedListProps } from '@/ui/list/PagedList';
import { colors } from '@/ui/theme';
import { GoodsItemUi, type GoodsItemUiProps } from '../shared/GoodsItemUi';
import type { ShopCard, TradeGoodsItem } from '../types';
import { EmptyGoodsUi } from './EmptyGoodsUi';
import { ShopItem } from './ShopItem';

export type MarketRow = TradeGoodsItem | ShopCard;

const isGoods = (row: MarketRow): row is TradeGoodsItem => 'stock_code' in row;

export interface WaterfallListProps<T extends MarketRow> extends Omit<PagedListProps<T>, 'renderItem'> {
  /** What differs from the usual card, which opens the goods' detail: `onTapItem`, `gate`, `isChecked`. */
  card?: (goods: TradeGoodsItem) => Partial<GoodsItemUiProps>;
  showGoodsCount?: boolean;
  /** Until the first page is there. */
  waiting?: ReactElement | null;
}

const rowType = (row: MarketRow) => (isGoods(row) ? 'goods' : 'shop');
const spanOf = (layout: { span?: number }, row: MarketRow) => {
  layout.span = isGoods(row) ? 1 : 2;
};

/** The rows of a pager as the market draws them: goods in two columns, shops in one. A tap opens them. */
export function WaterfallList<T extends MarketRow>(props: WaterfallListProps<T>) {
  const { card, showGoodsCount, waiting = <WaitingCards />, ...list } = props;
  const page = usePage();
  const renderItem = ({ item, index }: { item: MarketRow; index: number }) => {
    if (!isGoods(item)) {
      return (
        <ShopItem
          item={item}
          showGoodsCount={showGoodsCount}
          onTap={(shopId) => skipPage(page, 'ShopDetailPage', { shopId })}
          onTapGoods={(stock_code) => skipPage(page, 'MyGoodsDetailView', { enter_source: 2, stock_code })}
        />
      );
    }
    const style = index % 2 ? styles.second : styles.first;
    const open = () => skipPage(page, 'MyGoodsDetailView', { stock_code: item.stock_code });
    return <GoodsItemUi {...item} style={style} onTapItem={open} {...card?.(item)} />;
  };
  const isWaiting = !list.pager.answered || list.pager.loading;
  return (
    <PagedList
      recycles
      numColumns={2}
      getItemType={rowType}
      overrideItemLayout={spanOf}
      renderItem={renderItem}
      empty={<EmptyGoodsUi />}
      {...(isWaiting && { ListEmptyComponent: waiting })}
      {...list}
    />
  );
}

const WaitingCards = () => (
  <View accessible accessibilityRole="progressbar" accessibilityLabel="加载中" style={styles.waiting}>
    {[0, 1, 2, 3, 4, 5].map((place) => (
      <View key={place} style={styles.blank}>
        <View style={styles.blankPicture} />
      </View>
    ))}
  </View>
);

const gap = scaleSizeW(18);

const styles = StyleSheet.create({
  first: { marginTop: gap, marginLeft: scaleSizeW(20) },
  second: { marginTop: gap, marginLeft: scaleSizeW(10) },
  waiting: { flexDirection: 'row', flexWrap: 'wrap', gap, paddingTop: gap, paddingLeft: scaleSizeW(20) },
  blank: {
    width: scaleSizeW(346),
    height: scaleSizeW(600),
    borderRadius: scaleSizeW(20),
    overflow: 'hidden',
    backgroundColor: colors.card,
  },
  blankPicture: { height: scaleSizeW(346), backgroundColor: '#F0F2F6' },
});
