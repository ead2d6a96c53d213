import type { FlashListRef } from '@shopify/flash-list';
import { omit } from 'es-toolkit/object/omit';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { scaleSizeW } from '@/core/screen';
import { FilterButton } from '@/ui/form/FilterButton';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { SortMask } from '@/ui/sheet/SortMask';
import { Touch } from '@/ui/Touch';
import { PageSwitchUi } from '@/ui/tabs/PageSwitchUi';
import { TabLayout } from '@/ui/tabs/TabLayout';
import { colors, textStyles } from '@/ui/theme';
import { TradeFilter } from '../browse/TradeFilter';
import { type MarketRow, WaterfallList, type WaterfallListProps } from '../browse/WaterfallList';
import type { TradeFilterRecord } from '../types';
import { type MarketChoice, type MarketListState, type Sort, sortOptions } from './useMarketList';

interface MarketListProps extends Omit<WaterfallListProps<MarketRow>, 'pager' | 'ref' | 'onRefresh'> {
  list: MarketListState;
  /** Scrolls away above the controls, which then stay at the top. */
  header?: ReactNode;
  /** Stays at the top with the controls, above the tabs. */
  lead?: ReactNode;
  /** Sorts by a switch in the place of the menu; the chosen tab, tapped again, then keeps the filter. */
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

const sortRoom = scaleSizeW(300);

/** Goods and shops of the market with their switch, category tabs, sort and filter drawer. */
export function MarketList(props: MarketListProps) {
  const {
    list,
    header,
    lead,
    hasSortSwitch,
    toTopAfter,
    shopTitle = '店铺',
    isShopFirst,
    hasAttributes,
    onRefresh,
    onScroll,
    ...rest
  } = props;
  const { filter, isShops } = list;
  const scroller = useRef<FlashListRef<MarketRow>>(null);
  const place = useRef({ offset: 0, controls: 0, end: 0, frame: 0 });
  const [isPinned, setIsPinned] = useState(false);
  const [isFar, setIsFar] = useState(false);
  const [sortTop, setSortTop] = useState<number>();
  const [drawer, setDrawer] = useState<TradeFilterRecord>();

  const choose = (change: Partial<MarketChoice>) => {
    const { offset, controls } = place.current;
    setSortTop(undefined);
    setDrawer(undefined);
    if (offset > controls) scroller.current?.scrollToOffset({ offset: controls, animated: false });
    list.choose(change);
  };
  const openSort = () => {
    const { offset, controls, end, frame } = place.current;
    // Under a high header the controls may stand too low for what drops down.
    setSortTop(Math.max(0, Math.min(end - Math.min(offset, controls), frame - sortRoom)));
  };

  const tabs = [{ id: 0, name: '全部' }, ...list.categories];
  const chooseTab = (index: number) => {
    const category_id = tabs[index]?.id || undefined;
    if (hasSortSwitch && category_id === filter.category_id) choose({});
    else choose({ filter: category_id ? { category_id } : {} });
  };
  const controls = (
    <View style={styles.controls}>
      {lead}
      {TabLayout(tabs, filter.category_id ?? 0, chooseTab)}
      {!isShops && (
        <View style={styles.row}>
          {hasSortSwitch ? (
            <SortSwitch sort={list.sort} onChange={(sort) => choose({ sort })} />
          ) : (
            <Control
              title={sortOptions.find(({ value }) => value === list.sort)?.title}
              isSet={list.sort !== ''}
              isOpen={sortTop !== undefined}
              onPress={openSort}
            />
          )}
          {/* This category has no brands. */}
          {!hasSortSwitch && filter.category_id !== categoryIds.other && (
            <Control
              title="品牌筛选"
              isSet={Boolean(filter.brand_id)}
              onPress={() => setDrawer({ ...filter, category_id: filter.category_id ?? categoryIds.bags })}
            />
          )}
          <FilterButton
            filter={omit(filter, ['category_id'])}
            style={styles.control}
            onPress={() => setDrawer(filter)}
          />
        </View>
      )}
    </View>
  );

  return (
    <View
      style={styles.frame}
      onLayout={({ nativeEvent }) => {
        place.current.frame = nativeEvent.layout.height;
      }}
    >
      <WaterfallList
        {...(isShops && { empty: <EmptyUi3 url="store" msg="暂无店铺" top={60} /> })}
        {...rest}
        ref={scroller}
        pager={list.pager}
        onRefresh={() => {
          list.refresh();
          onRefresh?.();
        }}
        onScroll={(event) => {
          place.current.offset = event.nativeEvent.contentOffset.y;
          setIsPinned(place.current.offset > place.current.controls);
          setIsFar(toTopAfter !== undefined && place.current.offset > toTopAfter);
          onScroll?.(event);
        }}
        ListHeaderComponent={
          <View
            onLayout={({ nativeEvent }) => {
              place.current.end = nativeEvent.layout.height;
            }}
          >
            <View
              onLayout={({ nativeEvent }) => {
                place.current.controls = nativeEvent.layout.height;
              }}
            >
              {header}
              {list.hasShops &&
                PageSwitchUi(
                  0,
                  list.pageIndex,
                  true,
                  shopTitle,
                  true,
                  (pageIndex) => choose({ pageIndex }),
                  false,
                  isShopFirst,
                )}
            </View>
            {controls}
          </View>
        }
      />
      {isPinned && <View style={styles.pinned}>{controls}</View>}
      {isFar && (
        <Touch label="回到顶部" style={styles.toTop} onPress={() => scroller.current?.scrollToOffset({ offset: 0 })}>
          <Icon name="arrow-up-to-line" color={colors.body} />
        </Touch>
      )}
      <SortMask
        visible={sortTop !== undefined}
        options={sortOptions}
        sortKeyword={list.sort}
        top={sortTop ?? 0}
        onSelect={({ value }) => choose({ sort: value })}
        onClose={() => setSortTop(undefined)}
      />
      <TradeFilter
        visible={drawer !== undefined}
        record={drawer ?? filter}
        categoryList={list.categories}
        hasAttributes={hasAttributes}
        handleConfirm={(record) => choose({ filter: record })}
        onClose={() => setDrawer(undefined)}
      />
    </View>
  );
}

const priceOrders = {
  '': ['价格排序', 'arrow-up-down'],
  asc: ['价格升序', 'arrow-up'],
  desc: ['价格降序', 'arrow-down'],
} as const;

function SortSwitch({ sort, onChange }: { sort: Sort; onChange: (sort: Sort) => void }) {
  const [title, icon] = priceOrders[sort];
  const colorOf = (isSet: boolean) => (isSet ? colors.accent : colors.text);
  return (
    <>
      <Touch style={styles.control} onPress={() => onChange('')}>
        <Text style={[textStyles.value, { color: colorOf(!sort) }]}>默认排序</Text>
      </Touch>
      <Touch style={styles.control} onPress={() => onChange(sort === 'asc' ? 'desc' : 'asc')}>
        <Text style={[textStyles.value, { color: colorOf(sort !== '') }]}>{title}</Text>
        <Icon name={icon} size={28} color={colorOf(sort !== '')} />
      </Touch>
    </>
  );
}

interface ControlProps {
  title?: string;
  isSet: boolean;
  isOpen?: boolean;
  onPress: () => void;
}

function Control({ title, isSet, isOpen, onPress }: ControlProps) {
  const color = isSet || isOpen ? colors.accent : colors.text;
  return (
    <Touch style={styles.control} onPress={onPress}>
      <Text style={[textStyles.value, { color }]}>{title}</Text>
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={28} color={color} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  controls: { backgroundColor: colors.card },
  pinned: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  toTop: {
    position: 'absolute',
    right: scaleSizeW(30),
    bottom: scaleSizeW(280),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(44),
    backgroundColor: colors.card,
    boxShadow: '0 2px 8px rgba(17,26,52,0.16)',
  },
  row: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  control: {
    flex: 1,
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
  },
});
