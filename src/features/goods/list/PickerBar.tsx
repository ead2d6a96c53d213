/*
 * Asks the user to confirm the chosen goods, then passes them to `onSelect` twice over: as ids and
 * as records, both in the same order. The page closes after that call.
 */
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { askUser } from '@/ui/dialog/askUser';
import type { GoodsList } from '../shared/useGoodsList';
import type { GoodsPickerParams } from '../types';

/** Hands the chosen goods to the screen that opened the list as a picker. */
export function PickerBar({ list, params }: { list: GoodsList; params?: GoodsPickerParams }) {
  const page = usePage();
  const title = params?.confirmText || '确认';
  const handleConfirm = () => {
    const chosen = list.chosen();
    // Without a callback the choice is dropped, and the page still closes.
    params?.onSelect?.(
      chosen.map(({ id }) => id),
      chosen,
    );
    closePage(page);
  };
  return (
    <SelectionBar
      rows={list.pager.rows}
      selection={list.selection}
      title={title}
      onSubmit={() => askUser({ title, content: '是否确认添加选中商品？', handleConfirm })}
    />
  );
}
