import { useIsFocused } from '@react-navigation/native';
import { closePage, openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { Scanner } from '@/erp/common/scan/components/Scanner';
import { useAwake } from '@/ui/useAwake';
import { checkStockCodeWithCheck } from '../api';
import { useUnmount } from '../checks/useUnmount';

/** Counts goods by scanning one code after the other. */
export default function ErpStockCheckScan({ route }: ScreenProps<'ErpStockCheckScan'>) {
  const { warehouse_check_id, callback } = route.params ?? {};
  const page = usePage();
  const isFocused = useIsFocused();
  useUnmount(callback);
  useAwake();

  const count = async (stock_code: string) => {
    const reply = await succeed(checkStockCodeWithCheck({ warehouse_check_id, stock_code, loading: true }));
    if (!reply?.data) return closePage(page);
    const { message, in_stock_type, warehouse_check_detail_id: id } = reply.data;
    if (message) ToastBox.show(message);
    else if (in_stock_type !== 1) ToastBox.show(`编码：${stock_code}盘平成功`);
    else if (id) openPage(page, 'CheckGoodsDetail', { id, warehouse_check_id, is_check_staff: 1 });
  };

  return isFocused && <Scanner goesOn tip="请扫商品条形码" onRead={count} />;
}
