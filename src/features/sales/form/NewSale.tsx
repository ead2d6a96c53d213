import { closePage, skipPage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { erpGoodsDetail, getCustomerList, getStaffList } from '@/erp/common/api';
import { askForOrders } from '@/features/warehouses/shared/stock';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { createSaleOrder } from '../api';
import type { OpenOrderParams } from '../routes';
import { dealPrice, repriced, rowsOf, unitPrice } from './rows';
import { SaleForm } from './SaleForm';
import { useSale } from './useSale';
import { entryOf } from './useSaleTerms';

/** Sells goods from stock, one order for each row. */
export function NewSale({ id, stocks, temporary_warehouse_id, callback }: OpenOrderParams) {
  const page = usePage();
  const send = useSendOnce();
  const sale = useSale();
  const { setTerms, goods } = sale;
  const { rows } = goods;
  const goBack = useLeaveQuestion(rows.some((row) => row.isTyped || row.id !== id));

  const record = useRecord({
    ask: id ? () => erpGoodsDetail({ id, temporary_warehouse_id }) : undefined,
    onLoaded: (loaded) =>
      goods.start(rowsOf(loaded, stocks ?? loaded.stock_distribution, unitPrice(loaded, loaded.goods_type)), loaded),
  });
  // An only customer and the usual salesperson are filled in, unless the user has chosen others meanwhile.
  useRecord({
    ask: () => getCustomerList({ page: 1, per_page: 10 }),
    onLoaded: ({ data }) => data?.length === 1 && setTerms(({ customer }) => ({ customer: customer ?? data[0] })),
  });
  const staff = useRecord({
    ask: () => getStaffList({ page: 1, per_page: 100 }),
    onLoaded(all) {
      const usual = all.findLast(({ is_default }) => is_default === 1);
      setTerms(({ salesperson }) => ({ salesperson: salesperson ?? entryOf(usual?.id, usual?.staff_name) }));
    },
  });

  const chooseCustomer = () =>
    skipPage(page, 'SelectCustomPage', {
      callback(customer) {
        setTerms({ customer });
        goods.setRows((current) => current.map((row) => repriced(row, customer.type)));
      },
    });

  function openOrders() {
    if (goods.mark((row) => (dealPrice(row) === null ? '请输入成交价' : undefined))) return;
    const goods_data = rows.map((row) => ({
      goods_num: row.goods_num,
      goods_code: row.goods_code,
      order_reality_price: dealPrice(row) ?? '',
      w_id: row.w_id,
      stock_id: row.goods_warehouse_stocks[0]?.id ?? 0,
    }));
    const orders = { ...sale.orderFields, temporary_warehouse_id, goods_data };
    return askForOrders(rows.length, '确定开单', () =>
      send({
        call: () => createSaleOrder(orders),
        lookIn: '销售订单',
        onRefused: goods.isRefused,
        onDone() {
          callback?.();
          if (temporary_warehouse_id) closePage(page);
          else swapPage(page, 'SaleOrderStatusPage', { fromPage: 'goods_manage' });
        },
      }),
    );
  }

  const staffWait = !sale.terms.salesperson && !isSettled(staff) && '正在获取销售员，请稍后再试';
  const fault = staffWait || sale.shopFault || (rows.length > 20 && '一次最多选择20个商品');
  return (
    <SaleForm
      kind="new"
      record={record}
      sale={sale}
      goBack={goBack}
      onChooseCustomer={chooseCustomer}
      onSubmit={() => sale.submit(fault, openOrders)}
    />
  );
}
