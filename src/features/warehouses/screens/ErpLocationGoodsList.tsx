/*
 * Lists the goods on one position page by page, with totals above. Goods can be moved singly or in
 * a batch, taken off, picked from a list or scanned in. Nearly all of these changes end in moveTo,
 * which sends them and then either refreshes the list or drops the rows that left; a scanned item
 * is instead placed by its own detail screen. Batch mode and the marks are separate states:
 * `batch` says what the marked rows are for, and the marks are cleared on entering it.
 */
import { sumBy } from 'es-toolkit/math/sumBy';
import { useState } from 'react';
import { View } from 'react-native';
import { skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { type ErpGoodsRecord, erpGoodsList } from '@/erp/common/api';
import { piecesOf } from '@/erp/common/codes/StockUtil';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { useCounts } from '@/erp/common/list/useCounts';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { PagedList } from '@/ui/list/PagedList';
import { useMarks } from '@/ui/list/useMarks';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { PopoverMenu } from '@/ui/picker/PopoverMenu';
import { positionGoodsCheckCode, positionGoodsListCount } from '../api';
import { scanToAdd } from '../components/scanToAdd';
import { TotalsStrip } from '../components/TotalsStrip';
import { usePlacing } from '../positions/usePlacing';
import { StockCard } from '../shared/cards';
import type { GoodsTotals } from '../types';

/** The goods on one position, or those on none; they are moved, taken off and added here. */
export default function ErpLocationGoodsList({ route }: ScreenProps<'ErpLocationGoodsList'>) {
  // Position 0 stands for goods that lie on none. It offers neither adding nor batch removal.
  const { page_title = '商品位置', position_id = 0 } = route.params ?? {};
  const page = usePage();
  const { guarded, place } = usePlacing();
  const [batch, setBatch] = useState<'batch_move' | 'batch_del'>();
  const [totals, recount] = useCounts<GoodsTotals>();
  const count = () => recount(positionGoodsListCount({ position_id }));
  const pager = usePager<ErpGoodsRecord>({
    perPage: 20,
    distance: 0.1,
    ask: (paging) => {
      // The totals cover the whole position, not the loaded rows, so one count per pass is enough:
      // loading pages 1, 2 and 3 counts once.
      if (paging.page === 1) count();
      return erpGoodsList({ ...paging, position_id });
    },
  });
  const { rows } = pager;
  const selection = useMarks(pager);
  // An empty list has no batch mode, even while `batch` is still set; otherwise the selection bar
  // would stay after the last row had gone.
  const mode = rows.length > 0 ? batch : undefined;
  // Goes through the loaded rows, so a mark whose row was dropped is not sent along.
  const chosen = rows.filter(({ id }) => selection.has(id));
  const chosenIds = chosen.map(({ id }) => id);

  // Drops the rows locally, which keeps the pages already loaded. No first page is asked for then,
  // so the totals are counted here.
  const takeOut = (ids: number[]) => {
    for (const id of ids) pager.drop(id);
    count();
  };
  const moveTo = (target: number, ids: number[], successToast = '转移成功') =>
    place(target, ids, successToast, () => {
      // Goods put on this very position are not in the rows yet and must be fetched. Goods going
      // elsewhere just leave: on position 1, moving 200 and 201 to position 3 drops those two
      // rows, while adding them to position 1 refreshes.
      if (target === position_id) pager.refresh();
      else takeOut(ids);
      setBatch(undefined);
    });
  // Returns a press handler, not a result: the ids are those of the current render, and the
  // permission is checked on the press.
  const chooseTarget = (ids: number[], default_id?: number) =>
    guarded(() => skipPage(page, 'SelectGoodsLocation', { default_id, callback: (target) => moveTo(target, ids) }));
  // Taking goods off is a move to position 0; the goods themselves are not deleted.
  const askToRemove = () =>
    askUser({
      title: '批量删除',
      content: '是否确认批量删除？',
      handleConfirm: guarded(() => moveTo(0, chosenIds, '删除成功')),
    });

  const addGoods = guarded(() =>
    skipPage(page, 'WarehouseGoodsList', {
      page_type: 'select',
      confirmText: '添加至位置',
      filter_position_id: position_id,
      onSelect: (ids) => void moveTo(position_id, ids, '添加成功'),
    }),
  );
  // Scanning adds nothing by itself. An accepted code swaps the scanner for the detail screen, so
  // going back from there doesn't lead to the scanner, and the list reloads once the item was
  // added.
  const scanGoods = guarded(() =>
    scanToAdd(
      page,
      (stock_code) => positionGoodsCheckCode({ position_id, stock_code, loading: true }),
      (scanner, id) => swapPage(scanner, 'ErpLocationGoodsDetail', { id, position_id, callback: () => pager.reload() }),
    ),
  );

  const entry = (title: string, next: typeof batch) => ({
    title,
    onPress: guarded(() => {
      // Leaving batch mode doesn't clear the marks, so without this an earlier selection would
      // show up again.
      selection.clearSet();
      setBatch(next);
    }),
  });
  // On position 0 the removal entry is left out, as its goods already lie on none.
  const entries = [entry('批量转移', 'batch_move'), ...(position_id ? [entry('批量删除', 'batch_del')] : [])];
  // Used only while there are rows: the menu starts a batch, and in batch mode '取消' ends it.
  const header = mode
    ? { rightTitle: '取消', rightAction: () => setBatch(undefined) }
    : { rightView: <PopoverMenu title="批量操作" entries={entries} /> };
  const batchButton =
    mode === 'batch_del'
      ? { title: '删除', emptyText: '请选择要删除的商品', onSubmit: askToRemove }
      : { title: '转移位置', emptyText: '请选择要转移的商品', onSubmit: chooseTarget(chosenIds) };

  // At most one bottom bar shows: the selection bar in batch mode, else the add buttons on a real
  // position. The selection bar counts pieces, not rows: two chosen goods with 3 pieces and 1
  // piece make 4.
  return (
    <PageFrame title={page_title} {...(rows.length > 0 && header)}>
      <TotalsStrip label="数量" totals={totals} />
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <StockCard
            goods={item}
            corner={<Caption>总数：{piecesOf(item)}</Caption>}
            isChosen={mode && selection.has(item.id)}
            lines={
              Boolean(item.position_staff_id) && (
                <View>
                  <Caption>添加人员：{item.position_staff_name}</Caption>
                  <Caption>添加时间：{item.position_create_time}</Caption>
                </View>
              )
            }
            onPress={() =>
              mode
                ? selection.toggleItem(item.id)
                : skipPage(page, 'ErpGoodsDetail', { id: item.id, delGoods: () => takeOut([item.id]) })
            }
          >
            {!mode && (
              <View style={cardStyles.end}>
                <MainButton isSmall kind="outlined" title="更改位置" onPress={chooseTarget([item.id], position_id)} />
              </View>
            )}
          </StockCard>
        )}
      />
      {mode && (
        <SelectionBar {...batchButton} rows={rows} selection={selection} count={sumBy(chosen, piecesOf)} unit="件" />
      )}
      {!mode && position_id !== 0 && (
        <ButtonBar
          buttons={[
            { title: '扫码添加', onPress: scanGoods },
            { title: '添加商品', onPress: addGoods },
          ]}
        />
      )}
    </PageFrame>
  );
}
