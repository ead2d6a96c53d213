/*
 * Shows the goods of the stock book in tabs, with search, sorting and filter, and serves three
 * uses: browsing, choosing goods for a sale, and binding. The route parameters decide the use, and
 * with it what a tap does and whether the action buttons appear. Tab, sort, search and filter
 * changes all run through `choose`, which reloads the pager; the first page also renews the counts
 * on the tabs. Actions on the goods come from `useListing`, which calls back to refresh the list.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { getDurationDay, getToday } from '@/core/format/date';
import { closePage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { SearchView3 } from '@/erp/common/list/SearchView';
import { useCounts } from '@/erp/common/list/useCounts';
import { GoodsFilterView } from '@/erp/common/liteFilter/GoodsFilterView';
import { sorts } from '@/erp/common/liteFilter/sorts';
import type { GoodsFilter } from '@/erp/common/liteFilter/types';
import { useFilterPanel } from '@/erp/common/liteFilter/useFilterPanel';
import { OrderCard } from '@/erp/common/order/OrderBlocks';
import { coverOf } from '@/features/market/shared/goods';
import type { TradeGoodsItem } from '@/features/market/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { hasFilter } from '@/ui/form/hasFilter';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { SelectModal } from '@/ui/sheet/SelectModal';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getGoodsList, getGoodsListCount } from '../api';
import type { StockListParams } from '../routes';
import { CardButtons, GoodsSummary } from '../shared/GoodsSummary';
import { isOnSale, isSold, isWaiting, stateLabel } from '../status';
import type { StockQuery } from '../types';
import { useListing } from './useListing';

/**
 * Named because the bottom bar compares the current status with it to offer listing everything at
 * once.
 */
const waitingTab = 2;
/**
 * `id` is the status sent in the query, `countKey` the key of that tab's number in the counts
 * reply. The two differ: sold goods are asked for with 3 but counted under 4, and all goods with 0
 * but under 3.
 */
const tabs = [
  { id: 0, name: '全部', countKey: 3 },
  { id: waitingTab, name: '待上架', countKey: 2 },
  { id: 1, name: '出售中', countKey: 1 },
  { id: 3, name: '已售出', countKey: 4 },
];

/**
 * The first ten characters of the time are taken as its day. Sold goods show only that day,
 * without the number of days in stock.
 */
function noteOf({ in_stock_time, status }: TradeGoodsItem) {
  if (!in_stock_time) return '默认仓';
  const day = in_stock_time.slice(0, 10);
  return `默认仓 · ${day} 入库${isSold(status) ? '' : ` · 在库${Math.round(getDurationDay(getToday(), day))}天`}`;
}

/** The goods of the simple stock book: to look after, to choose for a sale, or to bind. */
export function StockGoodsList({ forchoose, feedBack, formType, callBack }: StockListParams) {
  const page = usePage();
  const [searchValue, setSearchValue] = useState('');
  // Holds tab and sort order. The panel's filter has a state of its own, so changing tabs leaves
  // it in place.
  const [chosen, setChosen] = useState<StockQuery>({ status: 0 });
  const [filter, setFilter] = useState<GoodsFilter>({});
  const [open, setOpen] = useState<'sort' | 'filter'>();
  // Closes only the sheet it was made for: a late close from the sort sheet cannot shut a filter
  // panel that has been opened since.
  const close = (own: typeof open) => () => setOpen((now) => (now === own ? undefined : now));
  // Both parameters are required; with `formType` alone there would be nobody to hand the goods
  // to.
  const isBinding = formType !== undefined && callBack !== undefined;
  // Decides the page title and whether the cards and the bottom bar offer actions that change
  // goods.
  const isBrowsing = !forchoose && !isBinding;

  const goods_title = searchValue.trim();
  const [counts, recount] = useCounts<Record<number, number>>();
  // The word is a field of the pager, not read from the input, so further pages keep asking for
  // the word that was searched even while the user types a new one.
  const pager = usePager<TradeGoodsItem, { word: string }>({
    ask({ word = '', ...paging }) {
      // The filter is spread last and wins over `chosen` on a shared key.
      const query = { ...chosen, ...filter };
      // Counts cover the whole query, so they are fetched with the first page only; later pages
      // would bring the same numbers.
      if (paging.page === 1) recount(getGoodsListCount({ ...query, goods_title: word }));
      return getGoodsList({ ...paging, ...query, goods_title: word || undefined });
    },
    focus: 'quiet',
  });
  const panel = useFilterPanel();
  // Once all were listed, the list shows what the field asks for now.
  const listing = useListing(
    (isAll) => void (isAll ? pager.reload({ fields: { word: goods_title } }) : pager.refresh({ spinner: true })),
  );

  // The shared way to change the query. An empty `fields` keeps tab and sort and simply searches
  // again, which the search button, pull to refresh and the filter panel make use of.
  const choose = (fields: StockQuery, word = goods_title) => {
    setChosen({ ...chosen, ...fields });
    setOpen(undefined);
    pager.reload({ fields: { word } });
  };

  // The order of the checks sets the rules: binding comes first and so accepts sold goods too,
  // browsing opens the details, and only choosing for a sale turns sold goods away.
  const tap = (goods: TradeGoodsItem) => {
    const { stock_code, goods_title: title = '' } = goods;
    // Hands over the goods before closing the page. The price stays in fen, and a missing or
    // non-numeric one becomes 0.
    const handBack = (receiver: NonNullable<typeof feedBack>) => {
      receiver({ stock_code, title, price: Number(goods.peer_price) || 0, picture: coverOf(goods) });
      closePage(page);
    };
    if (isBinding) return askUser({ content: `确认绑定“${title}”？`, handleConfirm: () => handBack(callBack) });
    if (!forchoose) return skipPage(page, 'StockGoodsDetailView', { stock_code });
    if (isSold(goods.status)) return ToastBox.show('已售出订单无法再开单');
    // A caller that passed `feedBack` gets the goods back on its own page; without it a new order
    // page opens for them.
    if (feedBack) return handBack(feedBack);
    eventWithUserId('SAAS.RecordSales.ChooseGoods');
    skipPage(page, 'CreateStockOrderView', { stock_code });
  };

  // Goods on sale can be taken down or bumped. All others can be deleted, and those that wait can
  // also be listed, so a card that is neither on sale nor waiting has the delete button alone.
  const renderItem = ({ item }: { item: TradeGoodsItem }) => (
    <OrderCard onPress={() => tap(item)}>
      <GoodsSummary picture={coverOf(item)} title={item.goods_title} note={noteOf(item)}>
        <Price fen={item.peer_price} />
        <Tag {...stateLabel(item.status)} />
      </GoodsSummary>
      {isBrowsing && (
        <CardButtons>
          {isOnSale(item.status) ? (
            <>
              <MainButton isSmall kind="outlined" title="下架" onPress={() => listing.downAction(item)} />
              <MainButton isSmall title="擦亮" onPress={() => listing.reshineAction(item)} />
            </>
          ) : (
            <MainButton isSmall kind="outlined" title="删除" onPress={() => listing.delAction(item)} />
          )}
          {isWaiting(item.status) && <MainButton isSmall title="上架" onPress={() => listing.simpleUpload(item)} />}
        </CardButtons>
      )}
    </OrderCard>
  );

  const sortColor = chosen.sort_by ? colors.accent : colors.text;
  // Tabs show bare names until the counts arrive, and 0 for a key the reply lacks. Listing all
  // passes on the typed word, or else the one the pager last used, so the request matches a search
  // still on display after the field is emptied. A sort option with an empty id removes `sort_by`
  // from the query.
  return (
    <PageFrame title={isBrowsing ? '我的商品' : '选择商品'}>
      <SearchView3
        placeholder="搜索商品标题"
        value={searchValue}
        onChangeText={setSearchValue}
        onTapSearch={() => choose({})}
        onTapClear={() => {
          // The new value shows only in the next render, while `goods_title` here still holds the
          // old text. That is why the empty word is passed to `choose` explicitly.
          setSearchValue('');
          choose({}, '');
        }}
        onTapFilter={() => setOpen('filter')}
        filter={filter}
        extra={
          <Touch style={styles.sort} onPress={() => setOpen('sort')}>
            <Text style={[textStyles.value, { color: sortColor }]}>排序</Text>
          </Touch>
        }
      />
      <TopTabs
        shouldBind
        tabId={chosen.status}
        tabs={tabs.map(({ id, name, countKey }) => ({
          id,
          title: counts ? `${name}(${counts[countKey] ?? 0})` : name,
        }))}
        tabClick={({ id }) => choose({ status: id })}
      />
      <View style={styles.list}>
        <PagedList
          pager={pager}
          onRefresh={() => choose({})}
          renderItem={renderItem}
          empty={<EmptyUi3 msg="暂无商品" />}
        />
      </View>
      {isBrowsing && (
        <BottomBar>
          {chosen.status === waitingTab ? (
            <MainButton
              title="全部上架"
              disabled={pager.rows.length === 0}
              onPress={() => listing.allUploaded(goods_title || pager.fields.word || undefined, hasFilter(filter))}
            />
          ) : (
            <MainButton title="商品入库" onPress={listing.recordAction} />
          )}
        </BottomBar>
      )}
      <SelectModal
        visible={open === 'sort'}
        title="排序"
        list={sorts}
        id={chosen.sort_by ?? ''}
        itemStyle={styles.sortItem}
        handleCancel={close('sort')}
        handleConfirm={({ id }: (typeof sorts)[number]) => choose({ sort_by: id || undefined })}
      />
      <GoodsFilterView
        {...panel}
        visible={open === 'filter'}
        closeAction={close('filter')}
        doneAction={(record) => {
          // `choose({})` is needed as well: it shuts the panel and starts the reload.
          setFilter(record);
          choose({});
        }}
      />
      {listing.overlay}
    </PageFrame>
  );
}

/**
 * `flex: 1` gives the list the height that the search field, tabs and bottom bar leave over.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  sort: {
    width: scaleSizeW(96),
    height: scaleSizeW(80),
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  sortItem: { width: '48%' },
});
