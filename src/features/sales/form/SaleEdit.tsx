import { saleStatus } from '@/core/codes/sales';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { editSaleAddress, editSaleOrder, saleOrderDetail } from '../api';
import type { OpenOrderParams } from '../routes';
import { OrderSource, receiverOf, receiverText } from '../rules';
import { channels, type SaleOrder } from '../types';
import { dealPrice, rowOfOrder } from './rows';
import { SaleForm } from './SaleForm';
import { useSale } from './useSale';
import { entryOf, type SaleTerms, termsOf } from './useSaleTerms';

const termsOfOrder = (order: SaleOrder): SaleTerms => ({
  ...termsOf(order, order.sale_users),
  channel: entryOf(order.order_source, OrderSource(order.order_source)),
  xianYuShop:
    order.order_source === channels.xianYu ? entryOf(order.authorize_id, order.xianyu_shop?.shop_name) : undefined,
  sales_time: ErpUtil.getDayFromTime(order.sales_time),
  is_send: order.order_status === saleStatus.shipped ? 2 : 1,
  receiver: receiverOf(order),
  remark: order.remark ?? '',
});

/** Changes an order: its price, its terms, and its receiver only if that is another one. */
export function SaleEdit({ order_no = '', callback }: OpenOrderParams) {
  const page = usePage();
  const send = useSendOnce(order_no);
  const sale = useSale();
  const { terms, goods } = sale;
  const order = useRecord({
    ask: () => saleOrderDetail({ order_no }),
    onLoaded(loaded) {
      sale.setTerms(termsOfOrder(loaded));
      goods.setRows([rowOfOrder(loaded)]);
    },
  });

  function editOrder() {
    const [row] = goods.rows;
    const order_reality_price = row ? dealPrice(row) : null;
    if (order_reality_price === null) return goods.mark(() => '请输入成交价!');
    const edit = { ...sale.orderFields, order_no, order_reality_price, goods_data: [] };
    const hasMoved = receiverText(terms.receiver) !== receiverText(order.data ?? {});
    const address = hasMoved ? { order_no, ...terms.receiver, loading: true } : undefined;
    return send({
      async call() {
        const moved = address && (await editSaleAddress(address));
        return address && !isOk(moved) ? moved : editSaleOrder(edit);
      },
      lookIn: '销售订单',
      isEdit: true,
      form: { edit, address },
      onRefused: goods.isRefused,
      onDone() {
        callback?.();
        closePage(page);
      },
    });
  }

  return <SaleForm kind="edit" record={order} sale={sale} onSubmit={() => sale.submit(sale.shopFault, editOrder)} />;
}
