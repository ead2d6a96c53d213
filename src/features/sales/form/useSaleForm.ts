import { usePermission } from '@/core/account/permission';
import { saleStatus } from '@/core/codes/sales';
import { yuanToFen } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { closePage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { dataOf, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { erpGoodsDetail, getCustomerList, getStaffList } from '@/erp/common/api';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { preGoodsDetail } from '@/features/locks/api';
import type { GoodsLock } from '@/features/locks/types';
import { askUser } from '@/ui/dialog/askUser';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import {
  createSaleOrder,
  editSaleAddress,
  editSaleOrder,
  preOpenOrder,
  repeatCosts,
  requestBatchEditCost,
  saleOrderDetail,
} from '../api';
import type { OpenOrderParams } from '../routes';
import { OrderSource, receiverOf, receiverText } from '../rules';
import { channels, type SaleOrder } from '../types';
import { rowOfLock, rowOfOrder, rowsOf, type SaleFormGoodsRow, unitPrice } from './rows';
import { useSaleGoods } from './useSaleGoods';
import { type SaleTerms, useSaleTerms } from './useSaleTerms';

const entryOf = (id?: number | null, name = '') => (id ? { id, name } : undefined);

const termsOf = (record: SaleOrder | GoodsLock, staff?: { id: number; staff_name: string } | null) => ({
  customer: entryOf(record.c_id, record.c_name),
  salesperson: entryOf(staff?.id, staff?.staff_name),
  // A shop with the id 0 is a choice too.
  subShop: record.sub_shop_id == null ? undefined : { id: record.sub_shop_id, name: record.sub_shop_name ?? '' },
  pictures: commaList(record.leave_bottom_img),
});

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

const dealPrice = (row: SaleFormGoodsRow) => yuanToFen(row.order_reality_price, { text: true });

/** Loads, checks and sends the sale form: for new orders, for one that is edited, or for a lock that is sold. */
export function useSaleForm({ id, stocks, temporary_warehouse_id, order_no = '', is_pre, callback }: OpenOrderParams) {
  const page = usePage();
  const mode: 'create' | 'edit' | 'lock' = order_no ? (is_pre ? 'lock' : 'edit') : 'create';
  const sale = useSaleTerms();
  const { terms, setTerms } = sale;
  const goods = useSaleGoods(terms.customer?.type);
  const { rows } = goods;
  const [is_show_cost = false] = usePermission('is_show_cost');
  const sendOnce = useSendOnce(order_no);

  const order = useRecord({
    ask: mode === 'edit' ? () => saleOrderDetail({ order_no }) : undefined,
    onLoaded(loaded) {
      setTerms(termsOfOrder(loaded));
      goods.setRows([rowOfOrder(loaded)]);
    },
  });
  const lock = useRecord({
    ask: mode === 'lock' ? () => preGoodsDetail({ order_no }) : undefined,
    onLoaded(loaded) {
      setTerms(termsOf(loaded, loaded.reserve_user));
      goods.setRows([rowOfLock(loaded)]);
    },
  });
  const first = useRecord({
    ask: mode === 'create' && id ? () => erpGoodsDetail({ id, temporary_warehouse_id }) : undefined,
    onLoaded: (loaded) =>
      goods.setRows(rowsOf(loaded, stocks ?? loaded.stock_distribution, unitPrice(loaded, loaded.goods_type) ?? '0')),
  });

  // What the user has chosen meanwhile stays.
  useRecord({
    ask: mode === 'create' ? () => getCustomerList({ page: 1, per_page: 10 }) : undefined,
    onLoaded: ({ data }) => data?.length === 1 && setTerms(({ customer }) => ({ customer: customer ?? data[0] })),
  });
  useRecord({
    ask: mode === 'create' ? () => getStaffList({ page: 1, per_page: 100 }) : undefined,
    onLoaded(staff) {
      const usual = staff.findLast(({ is_default }) => is_default === 1);
      setTerms(({ salesperson }) => ({ salesperson: salesperson ?? entryOf(usual?.id, usual?.staff_name) }));
    },
  });

  function faultOf() {
    if (!terms.customer) return '请选择客户！';
    if (!terms.channel) return '请选择销售途径！';
    if (rows.length === 0) return '请选择添加商品！';
    if (mode === 'lock') return terms.salesperson ? '' : '请选择销售员！';
    if (sale.mustChooseShop && !terms.subShop) return '请选择渠道店铺！';
    return rows.length > 20 ? '一次最多选择20个商品' : '';
  }

  function sendCosts() {
    const goods_data = rows.flatMap((row) => {
      const cost_price = yuanToFen(row.cost_price, { text: true });
      return cost_price === null ? [] : [{ id: row.id, cost_price }];
    });
    if (!is_show_cost || goods_data.length === 0) return;
    if (rows.some(({ isCostTyped }) => isCostTyped)) succeed(requestBatchEditCost({ goods_data }));
    else dataOf(repeatCosts({ goods_data }));
  }

  const send = <G>(call: (given: G) => Promise<Reply<unknown>>, form: G) =>
    sendOnce({
      call: () => call(form),
      lookIn: '销售订单',
      isEdit: mode === 'edit',
      form,
      onRefused: goods.isRefused,
      onDone() {
        callback?.();
        if (mode !== 'create' || temporary_warehouse_id) closePage(page);
        else swapPage(page, 'SaleOrderStatusPage', { fromPage: 'goods_manage' });
      },
    });

  const fields = { ...sale.fields, remark: terms.remark, loading: true };
  const orderFields = {
    ...fields,
    c_id: terms.customer?.id ?? 0,
    authorize_id: terms.xianYuShop?.id,
    leave_bottom_img: terms.pictures.join() || undefined,
  };

  function openOrder() {
    if (goods.mark((one) => (dealPrice(one) === null ? '请输入成交价' : undefined))) return;
    const goods_data = rows.map((one) => ({
      goods_num: one.goods_num,
      goods_code: one.goods_code,
      order_reality_price: dealPrice(one) ?? '',
      w_id: one.w_id,
      stock_id: one.goods_warehouse_stocks[0]?.id ?? 0,
    }));
    const create = () => send(createSaleOrder, { ...orderFields, temporary_warehouse_id, goods_data });
    if (rows.length === 1) return create();
    askUser({
      content: `共${rows.length}个商品，会生成${rows.length}个订单，确定提交吗？`,
      confirmText: '确定开单',
      confirmColor: colors.accent,
      handleConfirm: create,
    });
  }

  async function editOrder(row: SaleFormGoodsRow) {
    const order_reality_price = dealPrice(row);
    if (order_reality_price === null) return goods.mark(() => '请输入成交价!');
    const address = { order_no, ...terms.receiver, loading: true };
    const hasMoved = receiverText(terms.receiver) !== receiverText(order.data ?? {});
    const edit = { ...orderFields, order_no, order_reality_price, goods_data: [] };
    await send(
      async (given) => {
        const moved = given.address && (await editSaleAddress(given.address));
        return given.address && !isOk(moved) ? moved : editSaleOrder(given.edit);
      },
      { edit, address: hasMoved ? address : undefined },
    );
  }

  function sellLock(row: SaleFormGoodsRow) {
    const after_money = yuanToFen(row.after_money);
    if (!after_money) return goods.mark(() => '请输入尾款金额!');
    return send(preOpenOrder, { ...fields, order_no, after_money });
  }

  const save = () =>
    goods.submit(async () => {
      const [row] = rows;
      const fault = faultOf();
      if (fault || !row) return ToastBox.show(fault);
      sendCosts();
      await { create: openOrder, edit: editOrder, lock: sellLock }[mode](row);
    });

  return { mode, record: { create: first, edit: order, lock }[mode], sale, goods, is_show_cost, save };
}
