import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { SortMask } from '@/ui/sheet/SortMask';
import { PageSwitch } from '@/ui/tabs/PageSwitchUi';
import { colors } from '@/ui/theme';
import { PinnedList, type PinnedListHandle } from '../browse/PinnedList';
import { Toolbar } from '../browse/Toolbar';
import { TradeFilter } from '../browse/TradeFilter';
import type { MarketRow, WaterfallListProps } from '../browse/WaterfallList';
import type { TradeFilterRecord } from '../types';
import { type MarketChoice, type MarketListState, sortOptions } from './useMarketList';

interface MarketListProps
  extends Pick<WaterfallListProps<MarketRow>, 'card' | 'showGoodsCount' | 'waiting' | 'contentContainerStyle'> {
  list: MarketListState;
  /** Scrolls away above the controls, which then stay at the top. */
  header?: ReactNode;
  /** Stays at the top with the controls, above the tabs. */
  lead?: ReactNode;
  /** Sorts by a switch in the place of the menu. */
  hasSortSwitch?: boolean;
  /** Past this offset a button leads back to the top. */
  toTopAfter?: number;
  shopTitle?: string;
  isShopFirst?: boolean;
  /** The drawer also offers the sizes, colours and materials of bags. */
  hasAttributes?: boolean;
  /** For what the header loads. */
  onRefresh?: () => void;
}

const menuHeight = scaleSizeW(300);

/** Goods and shops of the market with their switch, category tabs, sort and filter drawer. */
export function MarketList(props: MarketListProps) {
  const {
    list,
    header,
    lead,
    hasSortSwitch,
    shopTitle = '店铺',
    isShopFirst,
    hasAttributes,
    onRefresh,
    ...rows
  } = props;
  const pinned = useRef<PinnedListHandle>(null);
  const [menuTop, setMenuTop] = useState<number>();
  const [drawer, setDrawer] = useState<TradeFilterRecord>();

  const choose = (change: Partial<MarketChoice>) => {
    setMenuTop(undefined);
    setDrawer(undefined);
    list.choose(change);
  };
  // A new list begins with its first rows, whoever has asked for it.
  const { starts } = list.pager;
  useEffect(() => {
    if (starts) pinned.current?.toControls();
  }, [starts]);

  return (
    <View style={styles.frame}>
      <PinnedList
        {...(list.isShops && { empty: <EmptyUi3 url="store" msg="暂无店铺" top={60} /> })}
        {...rows}
        ref={pinned}
        pager={list.pager}
        onRefresh={() => {
          list.refresh();
          onRefresh?.();
        }}
        header={
          <>
            {header}
            {list.hasShops && (
              <PageSwitch
                chosen={list.pageIndex}
                secondTitle={shopTitle}
                isSecondFirst={isShopFirst}
                onSelect={(pageIndex) => choose({ pageIndex })}
              />
            )}
          </>
        }
        controls={
          <View style={styles.controls}>
            {lead}
            <Toolbar
              list={list}
              isSorting={menuTop !== undefined}
              onChoose={choose}
              onFilter={setDrawer}
              onSort={hasSortSwitch ? undefined : () => setMenuTop(pinned.current?.menuTop(menuHeight))}
            />
          </View>
        }
      />
      <SortMask
        visible={menuTop !== undefined}
        options={sortOptions}
        sortKeyword={list.sort}
        top={menuTop ?? 0}
        onSelect={({ value }) => choose({ sort: value })}
        onClose={() => setMenuTop(undefined)}
      />
      <TradeFilter
        visible={drawer !== undefined}
        record={drawer ?? list.filter}
        categoryList={list.categories}
        hasAttributes={hasAttributes}
        handleConfirm={(record) => choose({ filter: record })}
        onClose={() => setDrawer(undefined)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  controls: { backgroundColor: colors.card },
});
