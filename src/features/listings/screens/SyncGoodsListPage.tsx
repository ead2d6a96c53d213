import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { stockStatus } from '@/core/codes/goods';
import { verifyGate } from '@/core/gates';
import { openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { type ErpGoodsRecord, type GoodsQuery, getStockList, workbenchGoodsList } from '@/erp/common/api';
import { formatFilterData } from '@/erp/common/goodsList/filters';
import { GoodsCard } from '@/erp/common/goodsList/GoodsRows';
import { SearchView } from '@/erp/common/list/SearchView';
import { SortedList, useGoodsSort } from '@/erp/common/list/SortedList';
import { TabView3 } from '@/erp/common/list/TabView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { Line } from '@/erp/common/order/OrderBlocks';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { CheckMark } from '@/ui/form/CheckMark';
import { PagedList } from '@/ui/list/PagedList';
import { useMarks } from '@/ui/list/useMarks';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { syncGoodsCount, tradeBatchSync } from '../api';
import { GoodsFilter } from '../filters';

const [ready, lacking] = [4, 3];
const tabs = [
  { id: ready, name: '可同步' },
  { id: lacking, name: '不可同步' },
];

/** The shop picks goods of one warehouse and puts them on the market. */
export default function SyncGoodsListPage({ route }: ScreenProps<'SyncGoodsListPage'>) {
  const { source, callback } = route.params ?? {};
  const page = usePage();
  const [tab, setTab] = useState(ready);
  const [w_id, setWarehouse] = useState(Number(route.params?.w_id ?? 1));
  /** What the list was last asked with, for the counts of its tabs. */
  const [asked, setAsked] = useState<GoodsQuery>();
  const sort = useGoodsSort();

  const warehouses = useRecord({ ask: () => getStockList({ page: 1, per_page: 999, is_all: 1 }) }).data?.data ?? [];
  const counts = useRecord({ ask: asked && (() => syncGoodsCount(asked)), isQuiet: true });
  const { pager, search, drawer } = useSearchedList<ErpGoodsRecord>({
    perPage: 100,
    focus: 'quiet',
    ask(paging, filter, keyword) {
      const unsynced = { goods_status: stockStatus.sellable, is_sync_trade: 0, is_inner_stock_sync: 0 };
      const query = { ...unsynced, ...formatFilterData(filter), keyword, ...sort.fields, w_id };
      if (paging.page === 1) {
        setAsked(query);
        counts.reload();
      }
      return workbenchGoodsList({ ...query, ...paging, data_missing: tab });
    },
  });
  const marks = useMarks(pager);
  const chosen = pager.rows.filter(({ id }) => marks.has(id));
  const isAll = chosen.length > 0 && chosen.length === pager.rows.length;

  /** Rows of another tab or warehouse must not stay to be marked. */
  function startAnew() {
    pager.setRows([]);
    pager.reload();
  }

  const send = useSendOnce();
  function commitOrder() {
    const goods_warehouse_stock_ids = chosen.flatMap((goods) => goods.goods_warehouse_stock_id ?? []);
    return send({
      call: () => tradeBatchSync({ goods_warehouse_stock_ids, w_id, loading: true }),
      isHarmless: true,
      successToast: '同步成功！',
      onDone() {
        callback?.(1);
        pager.setRows((rows) => rows.filter((goods) => !chosen.includes(goods)));
        counts.reload();
        openPage(page, 'SyncStatusPage', { num: goods_warehouse_stock_ids.length, source });
      },
    });
  }

  async function sync() {
    if (chosen.length === 0) return ToastBox.show('请选择商品');
    const message = '仅同行或学员支持将商品同步至贸易，完成认证后即可同步';
    if (!(await verifyGate(page, { ask: 'dialog', message }))) return;
    const content = `确认将${chosen.length}个商品同步至Quor贸易售卖？`;
    askUser({ content, confirmColor: colors.accent, handleConfirm: commitOrder });
  }

  async function goErpGoods() {
    if (!(await hasPermisson('warehouse_goods_list'))) return noPermissionToast('请联系管理员开通仓库商品权限');
    openPage(page, 'WarehouseGoodsList', {
      filterData: { data_missing: lacking },
      selectData: { data_missing: { id: lacking, name: '两者缺一' } },
    });
  }

  return (
    <PageFrame title="选择商品">
      {tab === lacking && (
        <View style={styles.tip}>
          <Text style={styles.tipText}>品牌或者同行价为空不可同步贸易，请</Text>
          <TextLink text="前去补充" onPress={goErpGoods} />
        </View>
      )}
      <SearchView {...search} placeholder="搜索商品" />
      <TabView3
        tabs={tabs}
        tabIndex={tab}
        tabNum={[counts.data?.ready, counts.data?.lacking]}
        onTap={({ id }) => {
          setTab(id);
          startAnew();
        }}
      />
      <SortedList
        sort={sort}
        onSorted={() => pager.reload()}
        middle={{
          chosen: warehouses.find(({ id }) => id === w_id)?.name ?? '默认仓库',
          names: warehouses.map(({ name }) => name),
          onChosen(index) {
            setWarehouse(warehouses[index]?.id ?? w_id);
            startAnew();
          },
        }}
      >
        <PagedList
          recycles
          pager={pager}
          extraData={marks}
          renderItem={({ item }) => (
            <GoodsCard
              goods={item}
              canSeeCost={false}
              isChosen={marks.has(item.id)}
              onPress={({ id }) => marks.toggleItem(id)}
            />
          )}
        />
      </SortedList>
      {tab === ready && !sort.isOpen && (
        <BottomBar>
          <Line>
            <Touch
              accessibilityRole="checkbox"
              aria-checked={isAll}
              style={styles.all}
              onPress={() => marks.setValue(isAll ? [] : pager.rows.map(({ id }) => id))}
            >
              <CheckMark isChecked={isAll} />
              <Text style={textStyles.value}>全选</Text>
            </Touch>
            <Text style={styles.count}>已选{chosen.length}个</Text>
            <MainButton title="同步至贸易售卖" style={styles.button} onPress={sync} />
          </Line>
        </BottomBar>
      )}
      <GoodsFilter {...drawer} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  tip: {
    flexDirection: 'row',
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.warningSoft,
  },
  tipText: { ...textStyles.caption, color: colors.warning },
  all: { height: scaleSizeW(80), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  count: { ...textStyles.caption, flex: 1 },
  button: { width: scaleSizeW(320) },
});
