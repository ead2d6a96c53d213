import { cleanYuan } from '@/core/format/price';

/** Options: 0 none, 1 authentication by photos and 2 physical, both given by the seller; 3 and 4 the same, bought by the buyer. */
export const serviceFields = (option: number) =>
  option === 1 ? { ident_type: 1 } : option === 2 ? { ident_type_detection: 1 } : {};

interface Fees {
  image: number;
  physical: number;
}

/** What the seller keeps, in fen; `rate` in percent. */
export const finalPrice = (price: number, option: number, fees: Fees, rate: number) =>
  (price - (option === 1 ? fees.image : option === 2 ? fees.physical : 0)) * (1 - rate / 100);

/** Why a price can't be taken; nothing for a good one. */
export function priceFault(price: number, option: number, fees: Fees, rate: number) {
  if (finalPrice(price, option, fees, rate) <= 0) return '价格不小于等于0，请重新设置';
  if (option !== 0 && price <= (option === 1 ? fees.image : fees.physical)) return '售价需大于鉴定费，请重新设置';
  return undefined;
}

/** Whole yuan; builds for developers take fen too. */
export const cleanPrice = (text: string, hasDecimals: boolean) =>
  hasDecimals ? cleanYuan(text) : (/^\d*/.exec(text.replace(/^[^1-9]/, ''))?.[0] ?? '');
