import { askUser } from '@/ui/dialog/askUser';
import { useSendOnce } from '@/ui/useSendOnce';
import { checkStockGoods } from '../api';

/** Asks, then records that all pieces of a row were found. */
export function useAskEven() {
  const send = useSendOnce();
  return ({ id, stock_num }: { id: number; stock_num: number }, onCounted: () => void) =>
    askUser({
      content: '确定该商品盘平？',
      handleConfirm: () =>
        send({
          call: () => checkStockGoods({ warehouse_check_detail_id: id, exist_num: stock_num, loading: true }),
          isHarmless: true,
          successToast: '盘平操作成功',
          onDone: onCounted,
        }),
    });
}
