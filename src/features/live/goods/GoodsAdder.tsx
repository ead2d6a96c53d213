/*
 * Lists goods from the shop's stock and adds them to one live room. A tap on a row opens the price
 * dialog for it; in batch mode the tap marks the row instead, and a confirm dialog sends the
 * marked rows together. Both ways meet in `addGoods`, which on success closes what is open, clears
 * the marks, reloads the list and tells the caller. Sort, filter and search text are state from
 * which the query is built at each render, and the handlers that apply them ask for the reload
 * themselves.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type ListingStart, listingStatus } from '@/core/codes/goods';
import { isHiddenPrice } from '@/core/format/price';
import { GoodClass } from '@/core/grades';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { withNulls } from '@/core/request/nulls';
import { scaleSizeW } from '@/core/screen';
import { SearchView4 } from '@/erp/common/list/SearchView';
import { GoodsFilterView } from '@/erp/common/liteFilter/GoodsFilterView';
import { sorts } from '@/erp/common/liteFilter/sorts';
import type { GoodsFilter } from '@/erp/common/liteFilter/types';
import { useFilterPanel } from '@/erp/common/liteFilter/useFilterPanel';
import { getGoodsList } from '@/features/liteStock/api';
import type { TradeGoodsItem } from '@/features/market/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Dialog } from '@/ui/dialog/Dialog';
import { CheckMark } from '@/ui/form/CheckMark';
import { FilterButton } from '@/ui/form/FilterButton';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { useMarks } from '@/ui/list/useMarks';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { SortMask } from '@/ui/sheet/SortMask';
import { CommonStyles, card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { type AddedGoods, addLiveGoods } from '../api';
import { DialogClose } from '../room/DialogClose';
import { dialogForm } from './dialogForm';
import { GoodsPriceDialog, type PricedGoods } from './GoodsPriceDialog';
import { GoodsPicture, goodsRow } from './marks';

/**
 * Renames the shared sorts to the title and value that `SortMask` is given; the first one is the
 * sort a fresh page starts with.
 */
const sortOptions = sorts.map(({ id, name }) => ({ title: name, value: id }));

interface GoodsAdderProps {
  /**
   * Goes into the list query as well as into the add itself.
   */
  liveId: number;
  /** The list is searched by title here; without it, its search box opens the page that does. */
  isSearch?: boolean;
  /** Called after every add. */
  callback?: () => void;
}

/** The shop's stock, from which goods go into a room: one with its price, or many at once. */
export function GoodsAdder({ liveId, isSearch, callback }: GoodsAdderProps) {
  const page = usePage();
  // Typing only changes this text; the list is asked again when the search is tapped.
  const [searchKey, setSearchKey] = useState('');
  const [sort, setSort] = useState(sortOptions[0]);
  const [filter, setFilter] = useState<GoodsFilter>({});
  // One value for three overlays, so opening one closes another. The price dialog isn't among
  // them: it is open as long as `priced` is set.
  const [open, setOpen] = useState<'sort' | 'filter' | 'confirm'>();
  // Batch mode. Leaving it by the title button doesn't touch the marks here; a successful add
  // clears them.
  const [isEdit, setIsEdit] = useState(false);
  // The row whose price is being set. It also tells `addGoods` whether a single item or a batch is
  // being sent, so it has to stay set until the sending is over.
  const [priced, setPriced] = useState<PricedGoods>();
  const panel = useFilterPanel();
  // An empty sort or search text becomes undefined rather than an empty string. The filter is
  // spread last, so a key it shares with the lines above wins.
  const query = {
    status: listingStatus.waiting,
    live_broadcast_id: liveId,
    sort_by: sort?.value || undefined,
    goods_title: searchKey || undefined,
    ...filter,
  };
  const pager = usePager<TradeGoodsItem>({ ask: (paging) => getGoodsList({ ...paging, ...query }) });
  const marks = useMarks(pager);

  // Also handed to the search page as its callback: an add made there reloads this list too, and
  // then travels on to this page's own caller.
  function added() {
    callback?.();
    pager.reload();
  }

  // Keyed by the goods in the price dialog; for a batch the key is undefined.
  const send = useSendOnce(priced?.stock_code);
  // With a priced item the request carries the form and a place to look it up in, while a batch is
  // declared harmless to repeat.
  const addGoods = (goods_stock: AddedGoods[]) =>
    send({
      // Adding goods again does no harm, but a price that was typed may be booked over a later one.
      ...(priced ? { lookIn: '直播商品', isEdit: true, form: goods_stock } : { isHarmless: true }),
      call: () => addLiveGoods({ live_broadcast_id: liveId, goods_stock, loading: true }),
      successToast: '添加成功！',
      // Serves both ways of adding, so it resets the state of both; what is already closed or
      // empty stays as it is. The price dialog doesn't close itself after a success, so clearing
      // `priced` here is what removes it.
      onDone() {
        setPriced(undefined);
        setOpen(undefined);
        setIsEdit(false);
        marks.clearSet();
        added();
      },
      // Goods may have been sold meanwhile.
      onRefused: () => pager.refresh(),
    });
  // Takes the status from the button first, then price in fen and option from the dialog. The
  // option becomes two flags: 1 gives `ident_type` 1 and `ident_type_detection` 0, 2 gives 0 and
  // 1, and 0 leaves both at 0.
  const addOne = (status: ListingStart) => (peer_price: number, option: number) =>
    addGoods([
      {
        stock_code: priced?.stock_code ?? '',
        peer_price,
        status,
        ident_type: Number(option === 1),
        ident_type_detection: Number(option === 2),
      },
    ]);
  // Sends only marked rows that are among the loaded ones. Price, `sel` and status come after the
  // spread so that they replace the row's own values; a hidden price is sent as undefined, since
  // it can't be turned into a number.
  const addMarked = (status: ListingStart) =>
    addGoods(
      pager.rows
        .filter(({ id }) => marks.has(id))
        .map((row) => ({
          ...withNulls(row),
          peer_price: isHiddenPrice(row.peer_price) ? undefined : Number(row.peer_price),
          sel: true,
          status,
        })),
    );

  // The copy given to the dialog has a numeric price, and a category of 0 where the row has none,
  // as `PricedGoods` asks for.
  function tap(row: TradeGoodsItem) {
    if (!isEdit) return setPriced({ ...row, category_id: row.category_id ?? 0, peer_price: Number(row.peer_price) });
    marks.toggleItem(row.id);
  }

  // The common end of sorting, filtering and resetting: it stores the filter, closes the overlay
  // and starts the list again.
  function narrow(record: GoodsFilter) {
    setFilter(record);
    setOpen(undefined);
    pager.reload();
  }

  return (
    <PageFrame
      title={isSearch ? '搜索商品' : '添加商品'}
      rightTitle={isEdit ? '取消' : '批量添加'}
      rightAction={() => setIsEdit(!isEdit)}
    >
      {isSearch ? (
        <SearchView4
          placeholder="请输入关键字"
          value={searchKey}
          onChangeText={setSearchKey}
          onTapClear={() => setSearchKey('')}
          onTapSearch={() => pager.reload()}
        />
      ) : (
        <View style={styles.head}>
          <Touch
            style={styles.search}
            onPress={() => skipPage(page, 'AddGoodsSearchPage', { liveId, callback: added })}
          >
            <Icon name="search" size={34} color={colors.caption} />
            <Text style={styles.hint}>请输入关键字</Text>
          </Touch>
          <View style={styles.controls}>
            <Touch style={styles.sort} onPress={() => setOpen(open === 'sort' ? undefined : 'sort')}>
              <Text style={goodsRow.title}>{sort?.title}</Text>
              <Icon name={open === 'sort' ? 'chevron-up' : 'chevron-down'} size={28} />
            </Touch>
            <FilterButton filter={filter} onPress={() => setOpen('filter')} />
          </View>
        </View>
      )}
      <View style={CommonStyles.flex}>
        <PagedList
          pager={pager}
          empty={<EmptyUi3 msg="暂无商品" />}
          renderItem={({ item }) => (
            <GoodsItem item={item} isMarked={isEdit ? marks.has(item.id) : undefined} onPress={() => tap(item)} />
          )}
        />
        <SortMask
          visible={open === 'sort'}
          top={0}
          options={sortOptions}
          sortKeyword={sort?.value ?? ''}
          onClose={() => setOpen(undefined)}
          onSelect={(option) => {
            // The filter is passed on unchanged; `narrow` is called for its closing and reloading.
            setSort(option);
            narrow(filter);
          }}
        />
      </View>
      {isEdit && (
        <BottomBar>
          <MainButton
            title={marks.size > 0 ? `确认添加（${marks.size}）` : '确认添加'}
            disabled={marks.size === 0}
            onPress={() => setOpen('confirm')}
          />
        </BottomBar>
      )}
      <GoodsFilterView
        {...panel}
        visible={open === 'filter'}
        closeAction={() => setOpen((now) => (now === 'filter' ? undefined : now))}
        doneAction={narrow}
        resetAction={(data) => {
          // The panel keeps its own picture of the choices, so it is reset along with the list's
          // filter; otherwise the two would disagree.
          panel.resetAction(data);
          narrow({});
        }}
      />
      <Dialog
        visible={open === 'confirm'}
        title={`添加${marks.size}件商品`}
        cancelText="仅添加"
        confirmText="添加并上架"
        confirmStyle={dialogForm.confirm}
        corner={<DialogClose onPress={() => setOpen(undefined)} />}
        onBack={() => setOpen(undefined)}
        onCancel={() => addMarked(listingStatus.waiting)}
        onConfirm={() => addMarked(listingStatus.onSale)}
      >
        <Text style={textStyles.label}>批量添加的商品按同行价在直播间销售</Text>
        <Touch
          style={styles.sort}
          onPress={() => {
            // `open` outlives the visit to the other page, so without this the dialog would still
            // be open on return. Batch mode and the marks are kept.
            setOpen(undefined);
            skipPage(page, 'LiveFeeIntroPage', { type: 2 });
          }}
        >
          <Text style={[textStyles.caption, dialogForm.confirm]}>查看服务费率说明</Text>
        </Touch>
      </Dialog>
      {priced && (
        <GoodsPriceDialog
          goods={priced}
          onTapLeft={addOne(listingStatus.waiting)}
          onTapRight={addOne(listingStatus.onSale)}
          onClose={() => setPriced(undefined)}
        />
      )}
    </PageFrame>
  );
}

/** `isMarked` is given in batch mode only. */
function GoodsItem({ item, isMarked, onPress }: { item: TradeGoodsItem; isMarked?: boolean; onPress: () => void }) {
  // Cutting the time to its first ten characters leaves the date, so days are counted from
  // midnight. Goods stocked at 18:00 on the 1st and seen at 09:00 on the 4th show 3 days; with the
  // hour kept it would be 2.
  const { in_stock_time } = item;
  return (
    <Touch testID="stock" style={styles.card} onPress={onPress}>
      <View style={styles.line}>
        {isMarked !== undefined && <CheckMark isChecked={isMarked} size={36} />}
        {in_stock_time ? (
          <Text style={textStyles.caption}>
            滞销{dayjs().diff(in_stock_time.slice(0, 10), 'day')}天 入库时间:{in_stock_time}
          </Text>
        ) : null}
      </View>
      <View style={goodsRow.row}>
        <GoodsPicture url={item.front_pic} isSoldOut={item.available_stock_num === 0} />
        <View style={goodsRow.texts}>
          <Text numberOfLines={1} style={goodsRow.title}>
            {item.goods_title}
          </Text>
          <Tag tone="grey" text={GoodClass[item.degree ?? 0]} />
          <Text style={textStyles.caption}>货号：{item.cargo_number}</Text>
          <View style={goodsRow.foot}>
            <Price fen={item.peer_price} />
          </View>
        </View>
      </View>
    </Touch>
  );
}

/**
 * `line` has a minimum height, so a card without a stock time already holds room for the check
 * mark of batch mode. `sort` also lays out the link to the fees in the confirm dialog.
 */
const styles = StyleSheet.create({
  head: { paddingHorizontal: scaleSizeW(24), paddingTop: scaleSizeW(8), backgroundColor: colors.card },
  search: {
    height: scaleSizeW(68),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  hint: { ...textStyles.value, color: colors.caption },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  sort: { height: scaleSizeW(80), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6) },
  card: { ...card, gap: scaleSizeW(16) },
  line: { minHeight: scaleSizeW(36), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
});
