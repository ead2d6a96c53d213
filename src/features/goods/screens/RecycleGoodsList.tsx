/*
 * Lists deleted goods and can remove marked ones for good. Marking is a mode of its own: the
 * header button starts it, taps then mark rows, and the bar at the bottom asks for confirmation
 * before anything is sent. After success the mode ends and the list is loaded again. Search,
 * filter and marks live in the shared list hook.
 */
import { useState } from 'react';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import type { ScreenProps } from '@/core/navigation/routes';
import { RecycleGoodsFilter } from '@/erp/common/goodsList/filters';
import { GoodsCard } from '@/erp/common/goodsList/GoodsRows';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { SearchView } from '@/erp/common/list/SearchView';
import { askUser } from '@/ui/dialog/askUser';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { requestPermanentDelete, requestRecycleGoodsList } from '../api';
import { GoodsListView } from '../shared/GoodsListView';
import { useGoodsList } from '../shared/useGoodsList';

/** The goods that were deleted; they can be looked at, and deleted for good. */
export default function RecycleGoodsList({ route }: ScreenProps<'RecycleGoodsList'>) {
  const { filterData, selectData, confirmText } = route.params ?? {};
  const [canDelete] = usePermission('goods_delete');
  const [isSelecting, setIsSelecting] = useState(false);
  const list = useGoodsList({
    kind: 'recycle',
    perPage: 100,
    mayRepeat: true,
    filterData,
    selectData,
    // Paging goes last, so a condition of the same name cannot override it.
    ask: (paging, conditions) => requestRecycleGoodsList({ ...conditions, ...paging }),
  });
  const { selection } = list;

  // The permission is checked on the tap, not when drawing: the button is there without it too,
  // but then only the toast appears and the mode stays off.
  const startSelecting = () => (canDelete ? setIsSelecting(true) : noPermissionToast());
  // Clears the marks along with the mode; otherwise goods marked before a cancel would still be
  // marked at the next start.
  const stopSelecting = () => {
    setIsSelecting(false);
    selection.clearSet();
  };
  const send = useSendOnce();
  // Runs only once the user has agreed in the dialog that the bar opens.
  const handleConfirm = () =>
    send({
      // The ids are copied out of the selection when the call runs, and go as an array.
      call: () => requestPermanentDelete({ ids: [...selection] }),
      isHarmless: true,
      successToast: '删除成功',
      // The deleted ids must leave the selection, or they would still be marked although their
      // rows are gone after the reload.
      onDone() {
        stopSelecting();
        list.reload();
      },
    });

  // One header button serves both ways, and its accent colour is dropped while it says '取消'. The
  // bar falls back to '确认' when the route gives no `confirmText`; the dialog gets that text as it
  // is.
  return (
    <PageFrame
      title="回收站"
      rightTitle={isSelecting ? '取消' : '永久删除'}
      rightStyle={!isSelecting && { color: colors.accent }}
      rightAction={isSelecting ? stopSelecting : startSelecting}
    >
      <SearchView {...list.search} placeholder="编码、商品名、客户名、内码" />
      <GoodsListView list={list} isSelecting={isSelecting} Row={GoodsCard} />
      {isSelecting && (
        <SelectionBar
          rows={list.pager.rows}
          selection={selection}
          title={confirmText || '确认'}
          onSubmit={() => askUser({ title: confirmText, content: '删除后数据不可恢复，是否确认删除', handleConfirm })}
        />
      )}
      <RecycleGoodsFilter {...list.drawer} />
    </PageFrame>
  );
}
