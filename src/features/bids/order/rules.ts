/*
 * Holds the wording and arithmetic that the bid screens share: status texts, price text, item
 * facts and the reading of typed bids. Prices are stored in fen and shown in yuan, so bidText
 * divides on the way out and readBid multiplies by 100 on the way in. One table of categories
 * decides which attributes an item has, and factsOf filters its rows through it.
 */
import { categoryIds } from '@/core/codes/categories';
import { isOneOf } from '@/core/codes/isOneOf';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { GoodClass } from '@/core/grades';
import { ownPicture } from '@/core/links/hosts';
import { bidStatus } from '../codes';
import type { BidOrder, BidRecord } from '../types';

export const STATUS: Record<number, string> = {
  [bidStatus.open]: '竞价中',
  [bidStatus.completed]: '已完成',
  [bidStatus.closed]: '已关闭',
};
/**
 * The override has to follow the spread, or the open text of STATUS would win.
 */
export const STATUS_D: Record<number, string> = { ...STATUS, [bidStatus.open]: '等待商家估价' };
export const ORDER_STATUS: Record<number, string> = {
  [bidStatus.open]: 'Plessa预计 1 小时左右出估价结果（工作时间 9-17 点）',
  [bidStatus.completed]: '可联系前三名商家，线下评估是否回收',
  [bidStatus.closed]: '订单已手动取消，可查看价格但不可联系商家',
};

export function bidText(bid?: BidRecord | null) {
  const yuan = (fen?: number) => formatPrice(fenToYuan(fen));
  // A max_bid_price of 0, which readBid gives for a single price, leaves out the second half.
  return `¥${yuan(bid?.bid_price)}${bid?.max_bid_price ? ` ~ ${yuan(bid.max_bid_price)}` : ''}`;
}

/** The photos of the item, whose seller's phone has named their addresses. */
export const bannersOf = ({ photos, other_pic }: BidOrder) =>
  [...(photos ?? []).flatMap(({ image }) => image || []), ...commaList(other_pic)].filter(ownPicture);

/** The categories that have an attribute. */
const attributes = {
  材质: [categoryIds.bags, categoryIds.clothes, categoryIds.jewellery, categoryIds.shoes],
  颜色: [categoryIds.bags],
  尺寸: [categoryIds.bags, categoryIds.jewellery],
  尺码: [categoryIds.clothes, categoryIds.shoes],
  年份: [categoryIds.bags, categoryIds.watches, categoryIds.jewellery],
  编码: [categoryIds.jewellery],
  表径: [categoryIds.watches],
  配件: [
    categoryIds.bags,
    categoryIds.watches,
    categoryIds.clothes,
    categoryIds.jewellery,
    categoryIds.shoes,
    categoryIds.accessories,
  ],
};
export type Attribute = keyof typeof attributes;

export const hasAttribute = (category_id: number, label: Attribute) => isOneOf(category_id, attributes[label]);

export function factsOf(order: BidOrder) {
  // 尺寸 and 尺码 both read size_name; their category lists don't overlap, so a size shows once at
  // most.
  const values: Record<Attribute, string | undefined> = {
    材质: order.material_classification_name,
    颜色: order.color_classification_name,
    尺寸: order.size_name,
    尺码: order.size_name,
    年份: order.year_code_name,
    编码: order.stock_code,
    表径: order.watch_dial_diameter ? `${order.watch_dial_diameter}MM` : '',
    配件: order.accessories_name,
  };
  // A brand of 'CORVELLE/珂薇尔' in 箱包 reads '箱包-珂薇尔'. Rows without a value drop out last.
  return [
    ['类目', [order.category_name, order.brand_name?.split('/').at(-1)].filter(Boolean).join('-')],
    ['成色', GoodClass[order.degree]],
    ...Object.entries(values).filter(([label]) => hasAttribute(order.category_id, label as Attribute)),
  ].filter(([, value]) => value);
}

/** What a price field keeps of the typed text: whole yuan, seven digits at most. */
export function bidInputText(text: string) {
  // Zeros go before the cut, so they don't use up the seven digits: '0012a34' gives '1234', and
  // '0' gives ''.
  const digits = text.replace(/\D/g, '').replace(/^0+/, '').slice(0, 7);
  return digits && formatPrice(digits);
}

/** The bid that the two fields make, or what is wrong with them. */
export function readBid(lowText: string, highText: string) {
  const [low = 0, high = 0] = [lowText, highText].map((text) => Number(text.replaceAll(',', '')));
  if (!low && !high) return '请输入出价金额';
  // Has to come before the order check, which would refuse a low price standing alone.
  if (!low || !high || low === high) return { bid_price: (low || high) * 100, max_bid_price: 0 };
  if (low > high) return '最低价金额不能高于最高价';
  // Rounded down to whole yuan: a low of 333 allows 499, and 500 is refused.
  const cap = Math.floor(low * 1.5);
  return high > cap ? `最高价金额不能大于${cap}` : { bid_price: low * 100, max_bid_price: high * 100 };
}
