import { closePage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk, untoldText } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { erpGoodsDetail } from '../../api';
import { Scanner } from '../components/Scanner';

/** Scans the code on a goods item of the shop and opens the item. */
export default function ErpScan() {
  const page = usePage();

  const openGoods = async (stock_code: string) => {
    try {
      const reply = await erpGoodsDetail({ stock_code, source: 'scan', loading: true });
      if (isOk(reply)) return swapPage(page, 'ErpGoodsDetail', { id: reply.data.id });
      throw reply;
    } catch (refusal) {
      const text = untoldText(refusal);
      if (text) ToastBox.show(text);
      closePage(page);
    }
  };

  return <Scanner tip="请扫描商品编码" onRead={openGoods} />;
}
