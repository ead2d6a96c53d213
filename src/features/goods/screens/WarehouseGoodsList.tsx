/*
 * Lists the shop's goods with figures on top, under tabs for their shelf status, and serves as a
 * picker when `page_type` is 'select'. The tab and the position or warehouse from the route are
 * fixed conditions of each request, beside the user's own search and filter. Outside the picker
 * the header offers batch modes, and a way to the batch update screen if goods are pending. As a
 * picker it asks for no counts and shows its own bar instead.
 */
import { useState } from 'react';
import { usePermission } from '@/core/account/permission';
import { shelfStatus } from '@/core/codes/goods';
import { toThousands, wanText } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { erpGoodsList } from '@/erp/common/api';
import { CountStrip } from '@/erp/common/goodsList/CountStrip';
import { WarehouseGoodsFilter } from '@/erp/common/goodsList/filters';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView2 } from '@/erp/common/list/TabView';
import { PageFrame } from '@/ui/page/PageFrame';
import { warehouseGoodsCount } from '../api';
import { BatchBar, useBatchMode } from '../list/BatchBar';
import { PickerBar } from '../list/PickerBar';
import { GoodsListView } from '../shared/GoodsListView';
import { useGoodsList } from '../shared/useGoodsList';

const tabs = ['全部', '已上架', '未上架'];
/**
 * Runs parallel to `tabs`, so both must keep the same order and length. Index 0 gives undefined,
 * which sets no shelf status; 1 gives on and 2 gives off.
 */
const shelfStates = [undefined, shelfStatus.on, shelfStatus.off];

/** All goods of the shop with their figures; other screens open it to have several of them chosen. */
export default function WarehouseGoodsList({ route: { params } }: ScreenProps<'WarehouseGoodsList'>) {
  const { page_type, filterData, selectData, filter_position_id, filter_temporary_warehouse_id } = params ?? {};
  const isPicker = page_type === 'select';
  const page = usePage();
  const [canSeeCost] = usePermission('is_show_cost');
  const [tab, setTab] = useState(0);

  // The fixed conditions are built anew on each render, so a change of tab reaches them with the
  // next one.
  const list = useGoodsList({
    filterData,
    selectData,
    fixed: { filter_position_id, filter_temporary_warehouse_id, goods_status_v2: shelfStates[tab] },
    // Paging wins over a condition of the same name.
    ask: (paging, conditions) => erpGoodsList({ ...conditions, ...paging }),
    count: isPicker ? undefined : warehouseGoodsCount,
  });
  const { counts } = list;
  const batch = useBatchMode(list);
  // Hands over this list's reload, which the batch update screen calls after each successful
  // update, so the rows here don't keep old types and sources.
  const update = { title: '批量更新', onPress: () => skipPage(page, 'BatchUpdate', { onRefresh: list.reload }) };

  // The setter takes effect with the next render, while `restart` is called at once in this
  // handler.
  const onTabPress = (index: number) => {
    setTab(index);
    list.restart();
  };

  // For a picker the spread value is `false`, which adds no props, so the header has no batch
  // entries. The update entry needs a `pendingTotal` above zero. Rows are chosen by tap in the
  // picker and in batch mode alike; the cost cell becomes `false` without the permission.
  return (
    <PageFrame
      title="仓库商品"
      {...(!isPicker && batch.header(list.pendingTotal ? [...batch.entries, update] : batch.entries))}
    >
      {!isPicker && (
        <CountStrip
          counts={counts}
          cells={[
            ['今日上传', toThousands(counts?.today_add_num)],
            ['今日上架', toThousands(counts?.today_on_sale_num)],
            ['库存总数', toThousands(counts?.total_stock_num), '件'],
            canSeeCost && ['总成本', wanText(counts?.total_cost_price)],
          ]}
        />
      )}
      <SearchView {...list.search} placeholder="编码、商品名、客户名、内码" />
      <TabView2 tabs={tabs} tabIndex={tab} onTap={onTabPress} />
      <GoodsListView list={list} isSelecting={isPicker || Boolean(batch.mode)} />
      {isPicker && <PickerBar list={list} params={params} />}
      {Boolean(batch.mode) && <BatchBar list={list} mode={batch.mode} title={params?.confirmText} />}
      <WarehouseGoodsFilter {...list.drawer} />
    </PageFrame>
  );
}
