import { usePermission } from '@/core/account/permission';
import { yuanToFen } from '@/core/format/price';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { requestBatchEditCost } from '../api';
import { useSaleGoods } from './useSaleGoods';
import { useSaleTerms } from './useSaleTerms';

/** What a new order, an edited one and the sale of a lock have in common: the terms, the goods and their costs. */
export function useSale() {
  const sale = useSaleTerms();
  const { terms } = sale;
  const goods = useSaleGoods(terms.customer?.type);
  const { rows } = goods;
  const [is_show_cost = false] = usePermission('is_show_cost');

  function faultOf() {
    if (!terms.customer) return '请选择客户！';
    if (!terms.channel) return '请选择销售途径！';
    return rows.length === 0 ? '请选择添加商品！' : '';
  }

  /** Only what was typed: the others may have got another cost since the form was opened, or the order written. */
  function sendCosts() {
    const goods_data = rows.flatMap((row) => {
      const cost_price = row.isCostTyped ? yuanToFen(row.cost_price, { text: true }) : null;
      return cost_price === null ? [] : [{ id: row.id, cost_price }];
    });
    if (is_show_cost && goods_data.length > 0) succeed(requestBatchEditCost({ goods_data }));
  }

  const fields = { ...sale.fields, remark: terms.remark, loading: true };
  return {
    ...sale,
    goods,
    is_show_cost,
    fields,
    /** Who has several sub-shops names one; only the sale of a lock goes without. */
    shopFault: sale.shopWait || (sale.mustChooseShop && !terms.subShop && '请选择渠道店铺！'),
    /** What an order names besides; a lock has it already. */
    orderFields: {
      ...fields,
      c_id: terms.customer?.id ?? 0,
      authorize_id: terms.xianYuShop?.id,
      leave_bottom_img: terms.pictures.join() || undefined,
    },
    /** Sends the costs and then the sale, unless something is missing; `ownFault` is what only this form asks for. */
    submit: (ownFault: string | false, send: () => unknown) =>
      goods.submit(async () => {
        const fault = faultOf() || ownFault;
        if (fault) return ToastBox.show(fault);
        sendCosts();
        await send();
      }),
  };
}
