/*
 * Lists the goods of one temporary warehouse and hosts the actions on them. The list object holds
 * the rows, the search conditions and the selection; the category tabs and the filter drawer both
 * write to its conditions, and the totals strip has a record of its own. In operating mode a press
 * on a row ticks it and the bar acts on the ticked rows, otherwise a press opens the detail.
 * Actions that change the contents report back through onAdded and onGone, which bring rows and
 * totals up to date.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { shelfStatus } from '@/core/codes/goods';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { erpGoodsList } from '@/erp/common/api';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { type FilterRef, makeFilter } from '@/erp/common/filter/makeFilter';
import { allCategories, categoryTabs, goodsSections } from '@/erp/common/goodsList/filters';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { Caption } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView } from '@/erp/common/list/TabView';
import { GoodsListSort } from '@/features/goods/shared/GoodsListSort';
import { ShareGoodsModal } from '@/features/goods/shared/ShareGoodsModal';
import { useGoodsList } from '@/features/goods/shared/useGoodsList';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { Tag } from '@/ui/text/Tag';
import { temporaryGoodsCount } from '../api';
import { actionBar, IconAction } from '../components/IconAction';
import { TotalsStrip } from '../components/TotalsStrip';
import { PriceText, StockCard } from '../shared/cards';
import { SettlePriceSheet } from '../temporary/SettlePriceSheet';
import { useCostMask } from '../temporary/useCostMask';
import { useTemporaryActions } from '../temporary/useTemporaryActions';

/**
 * The category section gets the same options as the tabs above the list, so that a category chosen
 * in one can be shown in the other.
 */
const { stockType, type, source, category, brand, degree } = goodsSections;
const TemporaryFilter = makeFilter([stockType, type, source, { ...category, options: categoryTabs }, brand, degree], {
  start: { category_id: allCategories },
});

/** The goods of one temporary warehouse with their settlement prices; they are added, removed and shared here. */
export default function TemporaryGoodsList({ route }: ScreenProps<'TemporaryGoodsList'>) {
  const { page_title = '临时仓', temporary_warehouse_id = 0 } = route.params ?? {};
  const page = usePage();
  const [canSeeCost] = usePermission('is_show_cost');
  const [isCostMasked, toggleCost] = useCostMask();
  const [isOperating, setIsOperating] = useState(false);
  // One state serves both sheets, so at most one of them is visible at a time.
  const [sheet, setSheet] = useState<'share' | 'settle'>();
  const drawer = useRef<FilterRef>(null);
  // The totals are not derived from the rows, so whatever changes the contents has to reload them
  // as well.
  const totals = useRecord({
    ask: () => temporaryGoodsCount({ temporary_warehouse_id }),
    blank: {},
    isQuiet: true,
    focus: true,
  });

  const list = useGoodsList({
    kind: 'temporary',
    // The category is taken out of the conditions and put back last: an id of 0 becomes undefined,
    // so the request names no category and asks for all.
    ask: (paging, { category_id, ...conditions }) =>
      erpGoodsList({ ...conditions, ...paging, temporary_warehouse_id, category_id: category_id || undefined }),
  });
  const { pager, selection } = list;
  // The tabs show the category, and the filter's button whether anything else narrows the list.
  const { category_id, ...filter } = list.search.filter;
  // A missing category counts as 0, and Number lets an id held as text, such as "3", find its tab.
  // When no tab has the id, the index is -1.
  const tabIndex = categoryTabs.findIndex(({ id }) => id === Number(category_id ?? 0));
  const chosen = list.chosen();
  const chosenIds = chosen.map(({ id }) => id);

  // The detail may have edited or sold what its row shows.
  useComeBack(() => void pager.refresh());

  // The selection is emptied on entering the mode as well as on leaving it, so old ticks can't
  // slip into the next action.
  const operate = (isOn: boolean) => {
    setIsOperating(isOn);
    selection.clearSet();
  };
  // Serves both added goods and changed settlement prices, since either may alter the rows and the
  // totals.
  const refresh = () => {
    list.reload();
    totals.reload();
  };
  const actions = useTemporaryActions(temporary_warehouse_id, {
    onAdded: refresh,
    // With ids, such as [4, 9], those two rows are dropped and the others stay where they are.
    // Without ids the list starts over from the beginning, and the loop has nothing to do. In both
    // cases operating mode ends first, which also clears ticks on rows that are about to go.
    onGone: (ids) => {
      operate(false);
      totals.reload();
      if (!ids) list.restart();
      for (const id of ids ?? []) pager.drop(id);
    },
  });

  const changeTab = (index: number) => {
    const tab = categoryTabs[index] ?? allCategories;
    // Pressing the current tab again changes nothing, so filter and rows are left alone.
    if (index === tabIndex) return;
    // The drawer keeps its own selection and has to be told of the new category; without this it
    // would go on showing the old one, and the old brand with it.
    drawer.current?.setSelected({ category_id: tab, brand_id: null });
    // Both brand fields are left out by the destructuring, while the other conditions stay. A
    // filter with category_id 1 and brand_id 7 becomes category_id 3 with no brand when the tab
    // with id 3 is pressed.
    list.setFilter(({ brand_id, erp_brand_id, ...others }) => ({ ...others, category_id: tab.id }));
    list.restart();
  };
  const press = (id: number) => {
    if (isOperating) return selection.toggleItem(id);
    // The detail calls delGoods after a removal, and the row goes without reloading the list.
    skipPage(page, 'TemporaryGoodsDetail', { id, temporary_warehouse_id, delGoods: () => pager.drop(id) });
  };
  // Wraps an action on ids into a press handler. The action runs with at least one id; an empty
  // choice ends in the toast.
  const withChosen = (action: (ids: number[]) => unknown) => () =>
    chosenIds.length > 0 ? action(chosenIds) : ToastBox.show('请选择商品');
  // Closes a sheet only while it is the one on show. If 'settle' has opened in the meantime, a
  // late close from 'share' leaves it open. The updater form is needed to see the current value
  // instead of the one from an earlier render.
  const hide = (own: typeof sheet) => () => setSheet((current) => (current === own ? undefined : current));

  // Rows get true or false as isChosen in operating mode and undefined outside it. Both bars open
  // the same sharing sheet: shareGoods returns the ticked ids, or an empty list when nothing is
  // ticked, and the picture then falls back to the first row.
  return (
    <PageFrame title={page_title} rightTitle={isOperating ? '取消' : '操作'} rightAction={() => operate(!isOperating)}>
      <TotalsStrip label="总数量" totals={totals.data} isCostMasked={isCostMasked} />
      <SearchView {...list.search} filter={filter} placeholder="编码、商品名" />
      <TabView tabs={categoryTabs.map(({ name }) => name)} tabIndex={tabIndex} onTap={changeTab} />
      <GoodsListSort {...list.sortBar} hideText="仅显示结算价" hidePrice={isCostMasked} toggleHidePrice={toggleCost}>
        <PagedList
          recycles
          pager={pager}
          renderItem={({ item }) => (
            <StockCard
              goods={item}
              isChosen={isOperating ? selection.has(item.id) : undefined}
              corner={
                <>
                  <Tag text={item.temp_sale_out_text} tone="warning" />
                  {Boolean(item.goods_status_v2) &&
                    (item.goods_status_v2 === shelfStatus.off ? (
                      <Tag text="未上架" tone="grey" />
                    ) : (
                      <Tag text="已上架" tone="accent" />
                    ))}
                </>
              }
              lines={
                <>
                  <Caption>数量 {item.temp_warehouse_stock_num ?? 0}</Caption>
                  <View style={styles.prices}>
                    {canSeeCost && <PriceText label="成本 " mask="******" fen={isCostMasked ? '-' : item.cost_price} />}
                    <PriceText isMain label="结算价 " mask="******" fen={item.settle_price} />
                  </View>
                </>
              }
              onPress={() => press(item.id)}
            />
          )}
        />
      </GoodsListSort>
      {isOperating ? (
        <SelectionBar rows={pager.rows} selection={selection} title="分享" onSubmit={() => setSheet('share')}>
          <IconAction icon="arrow-left-right" title="转移商品" onPress={withChosen(actions.chooseTarget)} />
          <IconAction icon="trash" title="移除" onPress={withChosen(actions.askToRemove)} />
        </SelectionBar>
      ) : (
        <BottomBar style={actionBar}>
          <IconAction icon="circle-plus" title="添加商品" onPress={actions.pickGoods} />
          <IconAction icon="scan-line" title="扫码添加" onPress={actions.scanGoods} />
          <IconAction icon="trash" title="全部清空" onPress={actions.askToClear} />
          <IconAction
            icon="share-2"
            title="分享临时仓"
            onPress={() => (pager.rows.length > 0 ? setSheet('share') : ToastBox.show('暂无临时仓商品'))}
          />
          <IconAction icon="coins" title="结算价" onPress={() => setSheet('settle')} />
        </BottomBar>
      )}
      <TemporaryFilter {...list.drawer} ref={drawer} />
      <SettlePriceSheet
        visible={sheet === 'settle'}
        temporary_warehouse_id={temporary_warehouse_id}
        onClose={hide('settle')}
        onPriceChange={refresh}
      />
      <ShareGoodsModal
        visible={sheet === 'share'}
        temporary={{ id: temporary_warehouse_id, name: page_title }}
        share_goods_image={ErpUtil.getFontImage(chosen[0] ?? pager.rows[0])}
        shareGoods={() => chosenIds}
        shareSuccess={() => operate(false)}
        handleCancel={hide('share')}
      />
    </PageFrame>
  );
}

/**
 * The settlement price moves to a second line when it does not fit beside the cost.
 */
const styles = StyleSheet.create({ prices: { flexDirection: 'row', flexWrap: 'wrap' } });
