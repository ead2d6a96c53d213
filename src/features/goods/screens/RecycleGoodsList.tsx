import { useState } from 'react';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { useLockFn } from '@/core/lock';
import type { ScreenProps } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { RecycleGoodsFilter } from '@/erp/common/goodsList/filters';
import { GoodsCard } from '@/erp/common/goodsList/GoodsRows';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { SearchView } from '@/erp/common/list/SearchView';
import { askUser } from '@/ui/dialog/askUser';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors } from '@/ui/theme';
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
    ask: (paging, conditions) => requestRecycleGoodsList({ ...conditions, ...paging }),
  });
  const { selection } = list;

  const startSelecting = () => (canDelete ? setIsSelecting(true) : noPermissionToast());
  const stopSelecting = () => {
    setIsSelecting(false);
    selection.clearSet();
  };
  const handleConfirm = useLockFn(async () => {
    if (!(await succeed(requestPermanentDelete({ ids: [...selection] })))) return;
    ToastBox.show('删除成功');
    stopSelecting();
    list.reload();
  });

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
