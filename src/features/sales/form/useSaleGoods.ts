import { goodsTypes } from '@/core/codes/goods';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { type ErpGoodsRecord, erpGoodsDetail } from '@/erp/common/api';
import { StockUtil } from '@/erp/common/codes/StockUtil';
import { isOutOfSight } from '@/erp/common/outOfSight';
import { useGoodsRows } from '@/erp/common/useGoodsRows';
import { useLatest } from '@/ui/useLatest';
import { type MoneyField, rowsOf, type SaleFormGoodsRow, typed, unitPrice } from './rows';

/** The goods of the sale form, and the ways to add more at the price for this type of customer. */
export function useSaleGoods(customerType?: number) {
  const page = usePage();
  const goods = useGoodsRows<SaleFormGoodsRow>({ fullText: '一次最多选择20个商品' });
  const type = useLatest(customerType);

  const add = (picked: ErpGoodsRecord) =>
    goods.add(rowsOf(picked, picked.goods_warehouse_stocks, unitPrice(picked, type.current)));

  async function addScanned({ code }: { code: string }) {
    const found = (await succeed(erpGoodsDetail({ stock_code: code, source: 'scan', loading: true })))?.data;
    if (!found) return;
    if (found.goods_type === goodsTypes.notSet) return ToastBox.show('该商品无商品类型，请去编辑商品补充信息');
    if (found.goods_type === goodsTypes.pledged) return ToastBox.show('质押商品不可开单！');
    if (isOutOfSight(found)) return;
    const data = { ...found, goods_warehouse_stocks: found.stock_distribution };
    if (!StockUtil.isMulStock(found.stock_distribution)) {
      // Added again, it would lose its typed price.
      const isHeld = goods.rows.some(({ id }) => id === found.id);
      return isHeld ? ToastBox.show('请勿重复添加') : add(data);
    }
    openPage(page, 'SelectGoodsStockPage', { goods_w_ids: goods.goods_w_ids, data, callback: add });
  }

  return {
    ...goods,
    select() {
      if (!goods.hasRoom()) return;
      const { goods_w_ids } = goods;
      skipPage(page, 'SelectGoodsSingleListPage', {
        goods_w_ids,
        filter_no_goods_type: 1,
        callback: add,
      });
    },
    scan() {
      if (goods.hasRoom()) skipPage(page, 'ScanQRCode', { callback: addScanned });
    },
    type(index: number, field: MoneyField, text: string) {
      // A goods item has one cost, in however many warehouses it lies.
      const isMeant = (row: SaleFormGoodsRow, at: number, rows: SaleFormGoodsRow[]) =>
        at === index || (field === 'cost_price' && row.id === rows[index]?.id);
      goods.setRows((rows) =>
        rows.map((row, at) => (isMeant(row, at, rows) ? { ...row, ...typed(field, text, row) } : row)),
      );
    },
  };
}
