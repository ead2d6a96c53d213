import { GoodClass } from '@/core/constants';
import { type Amount, fenToYuan } from '@/core/format/price';
import { readPayload } from '@/core/links/push';
import { isIOS } from '@/host/platform';
import type { LabelElement, LabelPage } from '@/host/printer';
import type { ErpGoodsRecord } from '../api';

/** What one label says; prices are yuan, or "-" where they are hidden. */
export interface PrintParams {
  title: string;
  stock_code: string;
  /** Names joined by "、". */
  accessories?: string;
  peer_price?: Amount;
  retail_price?: Amount;
  degree?: number | null;
  customer?: string | { name: string } | null;
}

/** The lines that a shop has switched on for its labels. */
export type PrintableFields = Partial<
  Record<'degree' | 'peer_price' | 'shop_name' | 'retail_price' | 'accessories', unknown>
>;

export type PrintableGoods = Pick<PrintParams, 'customer'> &
  Pick<ErpGoodsRecord, 'goods_title' | 'stock_code' | 'accessories' | 'peer_price' | 'retail_price' | 'degree'>;

export const labelPage: LabelPage = { width: 400, height: 300 };

export const formatPrintParams = (goods: PrintableGoods): PrintParams => ({
  title: goods.goods_title,
  stock_code: goods.stock_code,
  accessories: (goods.accessories ?? []).map(({ name }) => name).join('、'),
  peer_price: fenToYuan(goods.peer_price),
  retail_price: fenToYuan(goods.retail_price),
  degree: goods.degree,
  customer: goods.customer,
});

/** Consignment shops print whose goods it is and no peer price; the others never name the seller. */
export function readPrintableFields(stored: string | undefined, shop_type: number | undefined): PrintableFields {
  const fields = readPayload(stored);
  return shop_type === 3 ? { shop_name: 1, ...fields, peer_price: 0 } : { ...fields, shop_name: 0 };
}

const onOneLine = (text?: string | null) => (text ?? '').replace(/[\r\n]+/g, '');

const nameOf = (customer: PrintParams['customer']) =>
  [...((typeof customer === 'string' ? customer : customer?.name) ?? '')].slice(0, 8).join('');

const gradeOf = (degree: PrintParams['degree']) => (degree ? GoodClass[degree] : '') ?? '';

const print = { type: '0', font: 55, fontSize: 55 } as const;
const oneLine = { maxWidth: 300, width: 300, maxHeight: 30, lineSpacing: 1 };
const twoLines = { maxWidth: 170, maxHeight: 60, lineSpacing: 3 };

export function labelLayout(goods: PrintParams, fields: PrintableFields): LabelElement[] {
  const stock_code = goods.stock_code ?? '';
  const codeFont = isIOS() ? { font: 2, fontSize: 8 } : { font: 4, fontSize: 24 };
  const line = (row: number, text: string, box: typeof oneLine | typeof twoLines = oneLine): LabelElement => ({
    ...print,
    text,
    x: 100,
    y: 80 + 24 * row,
    ...box,
  });
  const upper = [
    { isOn: fields.degree, text: `成色：${gradeOf(goods.degree)}` },
    { isOn: fields.peer_price, text: `同行价：${goods.peer_price || 0}` },
    { isOn: fields.shop_name, text: `商家：${nameOf(goods.customer)}` },
  ].filter(({ isOn }) => isOn);
  const next = upper.length;
  const accessories = onOneLine(goods.accessories);
  // Below three lines, the second line of the accessories would run into the code's text.
  const codeTop = fields.accessories && next === 2 && accessories.length > 7 ? 206 : 180;
  return [
    { ...print, text: onOneLine(goods.title), x: 0, y: 15, maxWidth: 260, width: 260, maxHeight: 60, lineSpacing: 3 },
    {
      type: '0',
      text: stock_code,
      x: 0,
      y: codeTop,
      ...codeFont,
      maxWidth: 200,
      width: 400,
      maxHeight: 200,
      lineSpacing: 1,
    },
    { type: '1', text: stock_code, x: 0, y: 80, model: 2, unitWidth: 4 },
    ...upper.map(({ text }, row) => line(row, text)),
    ...(fields.retail_price ? [line(next, `零售价：${goods.retail_price || 0}`)] : []),
    // The place of the retail price stays free when it isn't printed.
    ...(fields.accessories ? [line(next + 1, accessories, twoLines)] : []),
  ];
}
