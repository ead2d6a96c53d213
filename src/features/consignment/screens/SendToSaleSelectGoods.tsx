/*
 * Lets the user tick goods in a tabbed, searchable list and hands them to whoever opened the
 * screen. The route name and params pick one of three modes, and the mode decides the request, the
 * filter drawer and the row card. Search, filter, rows and selection all live in the one
 * `useGoodsList` object, which the search view, list, selection bar and drawer share. On submit
 * the user is asked first, and only then do the chosen goods go through `handBack` to the caller's
 * `onSelect`.
 */
import { useState } from 'react';
import { shelfStatus, stockStatus } from '@/core/codes/goods';
import type { ScreenProps } from '@/core/navigation/routes';
import { type ErpGoodsRecord, erpGoodsList } from '@/erp/common/api';
import { SendOutGoodsFilter, WarehouseGoodsFilter } from '@/erp/common/goodsList/filters';
import { GoodsCard, type GoodsRowProps } from '@/erp/common/goodsList/GoodsRows';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView2 } from '@/erp/common/list/TabView';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { GoodsListView } from '@/features/goods/shared/GoodsListView';
import { useGoodsList } from '@/features/goods/shared/useGoodsList';
import { askUser } from '@/ui/dialog/askUser';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { selectGoodsApi, sendToSaleSelectGoods } from '../api';
import { ConsignedCard, PriceLine } from '../parts/cards';
import { groupedYuan } from '../rules';

const tabs = ['全部', '已上架', '未上架'];
/**
 * Runs parallel to `tabs` by index: tab 0 gives undefined, so no shelf status is asked for, tab 1
 * gives on and tab 2 off. A tab added to one array needs its partner in the other.
 */
const shelfCodes = [undefined, shelfStatus.on, shelfStatus.off];

/** Single pieces that can be sold and aren't with the chain yet. */
const sendable = { is_consignment_goods: 0, goods_status: stockStatus.sellable, in_stock_type: 2 };

/** Ticks goods for a transfer, for a return of the desk, or, as `ConsignmentSelectGoods`, for a send-out order. */
export default function SendToSaleSelectGoods({ route: { name, params } }: ScreenProps<'SendToSaleSelectGoods'>) {
  const {
    confirmText = '确认',
    filterData,
    selectData,
    filter_position_id,
    filter_temporary_warehouse_id,
  } = params ?? {};
  const isSendOut = name === 'ConsignmentSelectGoods';
  // The route name wins: under `ConsignmentSelectGoods` a param `is_allow_return: 1` has no
  // effect.
  const isReturn = !isSendOut && params?.is_allow_return === 1;
  const [tabIndex, setTabIndex] = useState(0);

  const askGoods = isSendOut ? erpGoodsList : isReturn ? selectGoodsApi : sendToSaleSelectGoods;
  const list = useGoodsList({
    kind: 'warehouse',
    perPage: 100,
    selectData,
    fixed: { goods_status_v2: shelfCodes[tabIndex], filter_position_id, filter_temporary_warehouse_id },
    // Later spreads win. The caller's `filterData` may override both the drawer's conditions and
    // `sendable`, but nothing can override the paging. Outside a send-out, `isSendOut && sendable`
    // is false, and spreading false adds nothing.
    ask: (paging, conditions) => askGoods({ ...conditions, ...(isSendOut && sendable), ...filterData, ...paging }),
  });

  // The caller receives the ids and the full records in the same order, so it can use either.
  const handBack = useHandBack((goods: ErpGoodsRecord[]) =>
    params?.onSelect?.(
      goods.map(({ id }) => id),
      goods,
    ),
  );
  const confirm = () =>
    askUser({ title: confirmText, content: '是否确认添加选中商品？', handleConfirm: () => handBack(list.chosen()) });

  const Filter = isSendOut ? SendOutGoodsFilter : WarehouseGoodsFilter;
  return (
    <PageFrame title="选择商品">
      <SearchView {...list.search} placeholder="编码、商品名、客户名、内码" />
      <TabView2
        tabs={tabs}
        tabIndex={tabIndex}
        onTap={(index) => {
          // The loaded rows belong to the former shelf status, so the list starts over along with
          // the tab.
          setTabIndex(index);
          list.restart();
        }}
      />
      <GoodsListView isSelecting list={list} Row={isReturn ? ReturnCard : GoodsCard} />
      <SelectionBar
        rows={list.pager.rows}
        selection={list.selection}
        title={confirmText}
        unit="件"
        onSubmit={confirm}
      />
      <Filter {...list.drawer} />
    </PageFrame>
  );
}

/** Consigned goods of a shop; of their other prices and their pieces the desk is told nothing. */
function ReturnCard({ goods, hidePrice, canSeeCost, isChosen, onPress }: GoodsRowProps) {
  // The mask takes the place of the price in both branches below, and the note then drops its ¥
  // sign.
  const retail = hidePrice ? '****' : goods.retail_price;
  return (
    <Touch accessibilityRole="checkbox" aria-checked={isChosen} onPress={() => onPress(goods)}>
      <ConsignedCard label="编码：" code={goods.stock_code} goods={goods} isChosen={isChosen}>
        {canSeeCost ? (
          <PriceLine
            fen={hidePrice ? '****' : goods.cost_price}
            note={`零售价：${hidePrice ? '' : '¥'}${groupedYuan(retail)}`}
          />
        ) : (
          <PriceLine label="零售价：" fen={retail} note="" />
        )}
      </ConsignedCard>
    </Touch>
  );
}
