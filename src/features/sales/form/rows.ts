import { goodsTypes } from '@/core/codes/goods';
import { type Amount, cleanYuan, fenToYuan, isHiddenPrice, yuanToFen } from '@/core/format/price';
import type { ErpGoodsRecord } from '@/erp/common/api';
import type { GoodsWarehouseStock } from '@/erp/common/codes/types';
import type { GoodsLock } from '@/features/locks/types';
import type { SaleOrder } from '../types';

type Shown = 'id' | 'goods_code' | 'stock_code' | 'goods_title' | 'front_pic' | 'peer_price' | 'retail_price';

/** A goods line of the sale form. What can be typed is yuan as text, "" while it isn't set; the rest is fen. */
export interface SaleFormGoodsRow extends Pick<ErpGoodsRecord, Shown | 'goods_type'> {
  goods_num: number;
  w_id: number;
  /** The one row that the pieces leave from; of an order or a lock only the warehouse's name is known. */
  goods_warehouse_stocks: Partial<GoodsWarehouseStock & { temp_warehouse_stock_num: number }>[];
  /** For all pieces of the row. */
  order_reality_price: string;
  /** What another quantity is multiplied by. */
  order_reality_price_per: string;
  /** The price is the user's own. */
  isTyped?: boolean;
  /** Of one piece. */
  cost_price: string;
  isCostTyped?: boolean;
  before_money?: number;
  after_money?: string;
  /** An after-sale is running, so the deal price stays. */
  cant_update?: boolean;
  error?: string;
}

export type MoneyField = 'order_reality_price' | 'cost_price' | 'after_money';
type Change = Partial<SaleFormGoodsRow>;

/** A hidden price counts as 0. */
const yuanOrZero = (fen: Amount) => String(Number(fenToYuan(fen)) || 0);
/** A hidden cost stays empty, so that it is never sent. */
const costText = (fen: Amount) => (fen == null || isHiddenPrice(fen) ? '' : yuanOrZero(fen));
const times = (yuan: string, count: number) => yuanOrZero((yuanToFen(yuan) ?? 0) * count);
/** What isn't set for one piece isn't for several. */
const forAll = (unit: string, count: number) => unit && times(unit, count);

/**
 * Peers and bought-in goods have the code 1, walk-in customers and consigned goods the code 2. A price that is hidden or
 * not set is "" and not 0, for which the goods would be given away.
 */
export const unitPrice = (goods: Pick<ErpGoodsRecord, 'peer_price' | 'retail_price'>, type?: number) =>
  type === 1 || type === 2
    ? yuanOrZero(type === 1 ? goods.peer_price : goods.retail_price).replace(/^0$/, '')
    : undefined;

/** One row of one piece for each warehouse that has some to sell. */
export const rowsOf = (goods: ErpGoodsRecord, stocks: GoodsWarehouseStock[] | null | undefined, price = '') =>
  (stocks ?? [])
    .filter(({ available_stock_num }) => available_stock_num > 0)
    .map(
      (stock): SaleFormGoodsRow => ({
        ...goods,
        goods_num: 1,
        w_id: stock.warehouse_id,
        goods_warehouse_stocks: [{ ...stock, temp_warehouse_stock_num: goods.temp_warehouse_stock_num }],
        order_reality_price: price,
        order_reality_price_per: price,
        cost_price: costText(goods.cost_price),
      }),
    );

const fixedRow = ({ goods_id, goods_num, w_id, warehouse, order_reality_price }: SaleOrder | GoodsLock) => ({
  id: goods_id,
  goods_num,
  w_id,
  goods_warehouse_stocks: [{ warehouse_name: warehouse?.name, warehouse_code: warehouse?.code }],
  order_reality_price: yuanOrZero(order_reality_price),
  order_reality_price_per: '',
});

export const rowOfOrder = (order: SaleOrder): SaleFormGoodsRow => ({
  ...fixedRow(order),
  goods_code: order.goods_code,
  stock_code: order.goods_stock_code ?? '',
  goods_title: order.goods_title ?? '',
  goods_type: order.goods_type,
  front_pic: order.front_pic,
  peer_price: Number(order.order_peer_price) / order.goods_num || order.order_peer_price,
  retail_price: order.goods_retail_price,
  cost_price: costText(order.goods_cost_price),
  cant_update: Boolean(order.refunding_num),
});

export const rowOfLock = (lock: GoodsLock): SaleFormGoodsRow => ({
  goods_code: '',
  stock_code: '',
  goods_title: '',
  goods_type: goodsTypes.notSet,
  ...lock.goods,
  ...fixedRow(lock),
  cost_price: costText(lock.goods?.cost_price),
  before_money: lock.before_money,
  after_money: yuanOrZero(lock.after_money),
});

/** The row's price as it is sent: fen as text, or null while there is none. */
export const dealPrice = (row: SaleFormGoodsRow) => yuanToFen(row.order_reality_price, { text: true });

/** The row as it is priced for a customer of this type. A typed price gives way only to one that is set and shown. */
export function repriced(row: SaleFormGoodsRow, type?: number): SaleFormGoodsRow {
  const unit = unitPrice(row, type);
  if (unit === undefined || (row.isTyped && !unit)) return row;
  return { ...row, isTyped: false, order_reality_price_per: unit, order_reality_price: forAll(unit, row.goods_num) };
}

export function mostPieces({ goods_warehouse_stocks: [stock] }: SaleFormGoodsRow) {
  return Math.min(stock?.available_stock_num ?? 0, stock?.temp_warehouse_stock_num ?? Infinity);
}

/** What a tap on plus or minus changes. */
export function stepped(row: SaleFormGoodsRow, step: 1 | -1): Change {
  const wanted = row.goods_num + step;
  const tooMany = step > 0 && wanted > mostPieces(row) ? `仓库可售库存不足，可售库存${mostPieces(row)}` : '';
  const error = wanted < 1 ? '商品数量数量不能为0' : tooMany;
  const goods_num = error ? row.goods_num : wanted;
  return { goods_num, error, order_reality_price: forAll(row.order_reality_price_per, goods_num) };
}

export function typed(field: MoneyField, text: string, { before_money = 0 }: Change = {}): Change {
  const yuan = cleanYuan(text);
  if (field === 'cost_price') return { cost_price: yuan, isCostTyped: true };
  if (field === 'order_reality_price')
    return { order_reality_price: yuan, order_reality_price_per: yuan, isTyped: true, error: '' };
  // A lock is sold for its deposit and the tail money.
  return { after_money: yuan, order_reality_price: yuanOrZero(before_money + (yuanToFen(yuan) ?? 0)), error: '' };
}

/** Leaving a field makes its text a number, and one that was emptied 0. What was never typed stays unset. */
export function left(row: SaleFormGoodsRow, field: MoneyField): Change {
  const isTyped = { order_reality_price: row.isTyped, cost_price: row.isCostTyped, after_money: true }[field];
  if (!isTyped && !row[field]) return {};
  const yuan = times(row[field] ?? '', 1);
  if (field !== 'order_reality_price') return { [field]: yuan };
  return { order_reality_price: yuan, order_reality_price_per: times(row.order_reality_price_per, 1), error: '' };
}

export const computeNumTotal = (rows: SaleFormGoodsRow[]) => rows.reduce((sum, row) => sum + row.goods_num, 0);

/** In fen. */
export const computePriceTotal = (rows: SaleFormGoodsRow[]) =>
  rows.reduce((sum, row) => sum + (yuanToFen(row.order_reality_price) ?? 0), 0);
