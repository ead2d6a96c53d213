/*
 * Supplies the actions of a temporary warehouse's page. Those that take goods out or hand them
 * over ask first; adding starts from the goods list or the scanner. Requests go through
 * `useSendOnce`, and the page learns the outcome from `onGone` and `onAdded`, since the hook keeps
 * no list itself.
 */
import { closePage, frontPage, skipPage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { addTemporaryGoods, temporaryCheckCode, temporaryGoodsDelete, transferTempGoods } from '../api';
import { scanToAdd } from '../components/scanToAdd';

interface Listeners {
  /** Goods have left; no ids: all of them. */
  onGone: (ids?: number[]) => void;
  /**
   * Runs after goods picked from the list are added, and is also handed to the detail page that a
   * scan opens.
   */
  onAdded: () => void;
}

/** Putting goods into a temporary warehouse, taking them out, and handing them to another. */
export function useTemporaryActions(temporary_warehouse_id: number, { onGone, onAdded }: Listeners) {
  const page = usePage();
  // Not used by `transfer`, whose request names the old and the new warehouse separately.
  const own = { temporary_warehouse_id, loading: true };

  const send = useSendOnce();

  const add = (ids: number[]) =>
    send({
      call: () => addTemporaryGoods({ ...own, goods_ids: ids.join() }),
      isHarmless: true,
      successToast: '添加成功',
      onDone: onAdded,
    });

  // Only a missing `ids` clears the warehouse with `is_all`. An array, even an empty one, goes out
  // as `goods_ids`: [3, 7] becomes "3,7".
  const remove = (ids?: number[]) =>
    send({
      call: () => temporaryGoodsDelete({ ...own, ...(ids ? { goods_ids: ids.join() } : { is_all: 1 }) }),
      isHarmless: true,
      successToast: '操作成功',
      onDone: () => onGone(ids),
    });

  const sendTransfer = useSendOnce<{ is_stock_excess?: boolean }>();
  const transfer = (ids: number[], new_temporary_warehouse_id: number) => {
    // The page in front at this moment is the one where the target was chosen; it closes before
    // the request goes out.
    closePage(frontPage());
    return sendTransfer({
      call: () =>
        transferTempGoods({
          old_temporary_warehouse_id: temporary_warehouse_id,
          new_temporary_warehouse_id,
          goods_ids: ids.join(),
          loading: true,
        }),
      isHarmless: true,
      successToast: '转移成功',
      onDone(moved) {
        // The transfer has succeeded in this case too, with quantities adjusted, so the dialog
        // only informs and offers no cancel.
        if (moved?.is_stock_excess) {
          const content = '部分商品转移后，临时仓库存大于真实仓库库存，已自动调整为最大库存数量';
          askUser({
            title: '提示',
            content,
            hideCancel: true,
            confirmColor: colors.accent,
            handleConfirm: () => undefined,
          });
        }
        // Doesn't wait for the notice to be confirmed.
        onGone(ids);
      },
    });
  };

  return {
    pickGoods: () =>
      skipPage(page, 'WarehouseGoodsList', {
        page_type: 'select',
        filter_temporary_warehouse_id: temporary_warehouse_id,
        confirmText: '添加至临时仓',
        onSelect: (ids) => void add(ids),
      }),
    scanGoods: () =>
      scanToAdd(
        page,
        (stock_code) => temporaryCheckCode({ ...own, stock_code }),
        (scanner, id) =>
          swapPage(scanner, 'TemporaryGoodsDetail', {
            page_type: 'add_goods',
            id,
            temporary_warehouse_id,
            callback: onAdded,
          }),
      ),
    // `remove` is called without arguments on purpose: its missing `ids` is what means everything.
    askToClear: () =>
      askUser({ title: '全部清空', content: '确定将临时仓商品全部清空？', handleConfirm: () => remove() }),
    askToRemove: (ids: number[]) =>
      askUser({ title: '移除', content: '确定将所选商品移除临时仓？', handleConfirm: () => remove(ids) }),
    chooseTarget: (ids: number[]) =>
      skipPage(page, 'SelectTemporaryStock', {
        page_type: 'select',
        confirmTitle: '确认转移',
        // Choosing the warehouse the goods are already in shows a toast and leaves the selection
        // page open, as only `transfer` closes it.
        callback: ({ id }) =>
          id === temporary_warehouse_id
            ? ToastBox.show('不能选择所在临时仓')
            : askUser({
                title: '转移',
                content: '确认转移商品吗?',
                confirmColor: colors.accent,
                handleConfirm: () => transfer(ids, id),
              }),
      }),
  };
}
