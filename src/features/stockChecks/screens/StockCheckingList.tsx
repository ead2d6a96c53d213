import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { closePage, frontPage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { categoryTabs } from '@/erp/common/goodsList/filters';
import { cardStyles } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView } from '@/erp/common/list/TabView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip, chipRow } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { Skeleton } from '@/ui/page/Skeleton';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import {
  checkDetailStatistics,
  checkGoodsListCount,
  checkStockCode,
  stockCheckDetail,
  stockCheckGoodsList,
} from '../api';
import { CheckGoodsCard } from '../checks/CheckGoodsCard';
import { CheckListFilter } from '../checks/CheckListFilter';
import { CheckLossModal } from '../checks/CheckLossModal';
import { useAskEven } from '../checks/useAskEven';
import { type CheckFilter, checkStatus, countedStatus, type StockCheckGoods } from '../types';

type Counts = Record<'exist_num' | 'not_exist_num', number>;

const titles: Record<string, string> = { [checkStatus.running]: '盘点中', [checkStatus.finished]: '盘点完成' };

/** The goods of one stock check, uncounted and counted; its checkers count them here. */
export default function StockCheckingList({ route }: ScreenProps<'StockCheckingList'>) {
  const { id, check_type } = route.params ?? {};
  const page = usePage();
  const askEven = useAskEven();
  const [tabs, setTabs] = useSetState({ is_check: 0, outcome: countedStatus.even as number, category: 0 });
  const [filter, setFilter] = useState<CheckFilter>({});
  const [isFiltering, setIsFiltering] = useState(false);
  const [lossRow, setLossRow] = useState<StockCheckGoods>();
  const [totals, countAll] = useCounts<Counts & { not_check_num: number }>();
  const [counted, countCounted] = useCounts<Counts>();
  /** Of the shown rows; those that are still to be counted have none. */
  const outcome = tabs.is_check ? tabs.outcome : undefined;

  const check = useRecord({ ask: id ? () => stockCheckDetail({ id }) : undefined, of: [id] });
  const recount = () => countAll(checkDetailStatistics({ warehouse_check_id: id }));
  const { pager, search } = useSearchedList<StockCheckGoods>({
    perPage: 20,
    failed: 'again',
    ask: (paging, _, keyword) => {
      const category_id = categoryTabs[tabs.category]?.id || undefined;
      const query = { warehouse_check_id: id, ...filter, category_id, is_check: tabs.is_check, keyword };
      recount();
      if (outcome) countCounted(checkGoodsListCount(query));
      return stockCheckGoodsList({ ...paging, ...query, status: outcome });
    },
  });

  const is_check_staff = check.data?.is_check_staff ?? 0;
  const isRunning = check.data?.status === checkStatus.running;
  const canMark = isRunning && Boolean(is_check_staff) && !check_type;
  const canScan = isRunning && (!check_type || Boolean(is_check_staff));

  const reload = () => {
    if (!check.data) check.reload();
    pager.reload();
  };
  const choose = (next: Partial<typeof tabs>) => {
    setTabs(next);
    pager.setRows([]);
    reload();
  };
  const dropCounted = (row: StockCheckGoods) => {
    recount();
    pager.drop(row.id);
  };
  const open = (row: StockCheckGoods) => {
    if (outcome) return skipPage(page, 'CheckCompleteGoodsDetail', { id: row.id, status: outcome });
    // It would open without its buttons, for good.
    if (!isSettled(check)) return ToastBox.show('正在获取盘点信息，请稍后再试');
    skipPage(page, 'CheckGoodsDetail', {
      id: row.id,
      stock_num: row.stock_num,
      is_check_staff: Number(canMark),
      callback: () => dropCounted(row),
    });
  };

  const findRow = async (stock_code: string) => {
    // The user may have left the scanner when the answer comes.
    const scanner = frontPage();
    const reply = await succeed(checkStockCode({ warehouse_check_id: id, stock_code, loading: true }));
    if (!reply) return closePage(scanner);
    const rowId = reply.data?.warehouse_check_detail_id;
    if (rowId) {
      const row = { id: rowId, warehouse_check_id: id, is_check_staff, callback: reload };
      return swapPage(scanner, 'CheckGoodsDetail', row);
    }
    // The scanner reads one code only.
    ToastBox.show('没有找到待盘点的商品');
    closePage(scanner);
  };
  const scan = () => {
    if (check_type && id) skipPage(page, 'ErpStockCheckScan', { warehouse_check_id: id, callback: reload });
    else skipPage(page, 'ScanQRCode', { showText: false, goBack: false, callBack: ({ code }) => findRow(code) });
  };

  const renderItem = ({ item }: { item: StockCheckGoods }) => (
    <CheckGoodsCard goods={item} outcome={outcome} onPress={() => open(item)}>
      {canMark && (
        <>
          <MainButton isSmall kind="outlined" title={outcome ? '修改' : '盘亏'} onPress={() => setLossRow(item)} />
          {!outcome && <MainButton isSmall title="盘平" onPress={() => askEven(item, () => dropCounted(item))} />}
        </>
      )}
    </CheckGoodsCard>
  );

  const sides = [
    `未盘点 ${totals?.not_check_num || ''}`,
    `已盘点 ${Number(totals?.exist_num ?? 0) + Number(totals?.not_exist_num ?? 0) || ''}`,
  ];

  return (
    <PageFrame
      title={titles[String(check.data?.status)] ?? '盘点'}
      rightView={
        canScan && (
          <Touch hitSlop={scaleSizeW(24)} style={cardStyles.line} onPress={scan}>
            <Icon name="scan-line" size={36} />
            <Text style={textStyles.value}>扫码</Text>
          </Touch>
        )
      }
    >
      <SearchView
        {...search}
        hideScan
        placeholder="编码、商品名、客户名、内码"
        filter={filter}
        onTapFilter={() => setIsFiltering(true)}
      />
      <TabView
        tabs={categoryTabs.map(({ name }) => name)}
        tabIndex={tabs.category}
        onTap={(category) => category !== tabs.category && choose({ category })}
      />
      {outcome && (
        <View style={styles.results}>
          <Chip
            text={`盘平 ${counted?.exist_num || ''}`}
            isChosen={outcome === countedStatus.even}
            onPress={() => choose({ outcome: countedStatus.even })}
          />
          <Chip
            text={`盘亏${counted?.not_exist_num || ''}`}
            isChosen={outcome === countedStatus.loss}
            onPress={() => choose({ outcome: countedStatus.loss })}
          />
        </View>
      )}
      <Below parts={[check]} waiting={<Skeleton />}>
        <PagedList
          pager={pager}
          renderItem={renderItem}
          onRefresh={() => {
            check.reload();
            pager.pull();
          }}
        />
      </Below>
      <BottomBar style={styles.bar}>
        {sides.map((text, side) => (
          <Chip
            key={side}
            text={text.trim()}
            isChosen={side === tabs.is_check}
            style={styles.side}
            onPress={() => choose({ is_check: side })}
          />
        ))}
      </BottomBar>
      <CheckListFilter
        warehouse_check_id={id}
        visible={isFiltering}
        setVisible={setIsFiltering}
        handleConfirm={(chosen) => {
          setFilter(chosen);
          reload();
        }}
      />
      {lossRow && (
        <CheckLossModal
          type={outcome ? 'edit' : 'not_exist'}
          data={lossRow}
          handleCancel={() => setLossRow(undefined)}
          handleConfirm={(result) => (outcome ? pager.change(lossRow.id, result) : dropCounted(lossRow))}
        />
      )}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  results: {
    ...chipRow,
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  side: { flex: 1, height: scaleSizeW(88) },
});
