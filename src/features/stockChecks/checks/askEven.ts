import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';
import { checkStockGoods } from '../api';

/** Asks, then records that all pieces of a row were found. */
export const askEven = ({ id, stock_num }: { id: number; stock_num: number }, onCounted: () => void) =>
  askUser({
    content: '确定该商品盘平？',
    async handleConfirm() {
      const call = checkStockGoods({ warehouse_check_detail_id: id, exist_num: stock_num, loading: true });
      if (!(await succeed(call))) return;
      ToastBox.show('盘平操作成功');
      onCounted();
    },
  });
