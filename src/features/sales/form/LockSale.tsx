import { yuanToFen } from '@/core/format/price';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { preGoodsDetail } from '@/features/locks/api';
import { useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { preOpenOrder } from '../api';
import type { OpenOrderParams } from '../routes';
import { rowOfLock } from './rows';
import { SaleForm } from './SaleForm';
import { useSale } from './useSale';
import { termsOf } from './useSaleTerms';

/** Sells what a lock holds, for its deposit and the tail money. */
export function LockSale({ order_no = '', callback }: OpenOrderParams) {
  const page = usePage();
  const send = useSendOnce(order_no);
  const sale = useSale();
  const { goods } = sale;
  const lock = useRecord({
    ask: () => preGoodsDetail({ order_no }),
    onLoaded(loaded) {
      sale.setTerms(termsOf(loaded, loaded.reserve_user));
      goods.setRows([rowOfLock(loaded)]);
    },
  });

  function sellLock() {
    const after_money = yuanToFen(goods.rows[0]?.after_money);
    if (!after_money) return goods.mark(() => '请输入尾款金额!');
    return send({
      call: () => preOpenOrder({ ...sale.fields, order_no, after_money }),
      lookIn: '锁单详情',
      onRefused: goods.isRefused,
      onDone() {
        callback?.();
        closePage(page);
      },
    });
  }

  const fault = sale.terms.salesperson ? sale.shopWait : '请选择销售员！';
  return <SaleForm kind="lock" record={lock} sale={sale} onSubmit={() => sale.submit(fault, sellLock)} />;
}
