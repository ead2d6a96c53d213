import { type IdentPayType, identPayTypes } from '@/core/codes/identification';
import { twoPlaces } from '@/core/format/price';
import { type GuaranteeTier, guaranteeFee } from './guarantee';

/** With its decimals, as the amounts of an order are shown. */
const yuan = (fen: number) => twoPlaces(fen / 100);

/** A wallet pays the fee; cards, points, free counts and listing tags need none. */
export const isOnline = (payway: IdentPayType) => payway === identPayTypes.wechat || payway === identPayTypes.alipay;

export interface Price {
  payway: IdentPayType;
  /** The fee to pay, in fen. */
  price: number;
  /** What members save on it, in fen. */
  disPrice: number;
  isMember: boolean;
  /** The chosen guarantee. */
  currentItem?: GuaranteeTier;
}

/** What a wallet has to pay, in yuan. */
export function needPayStr({ payway, price, isMember, currentItem }: Price) {
  if (!currentItem && !isOnline(payway)) return '0';
  return yuan((isOnline(payway) ? price : 0) + (currentItem ? guaranteeFee(currentItem, isMember) : 0));
}

const coverers: Partial<Record<IdentPayType, string>> = {
  [identPayTypes.card]: '鉴定卡减¥',
  [identPayTypes.points]: '积分减¥',
  [identPayTypes.freeCount]: 'ERP免费次数减¥',
  [identPayTypes.listingTag]: 'Quor挂牌减¥',
};

interface PriceLine {
  label: string;
  value: string;
  /** Sums up the lines below it. */
  isSum?: boolean;
}

/** How the amount is made up: the lines of the fee, and those of the guarantee if there is one. */
export function priceLines({ payway, price, disPrice, isMember, currentItem }: Price): PriceLine[][] {
  const whole = yuan(price + (isMember ? disPrice : 0));
  const saving = isMember ? `会员价减¥${disPrice / 100}` : '无';
  const fee = [
    { label: '基础鉴定费', value: isOnline(payway) ? `¥${yuan(price)}` : '¥0', isSum: true },
    { label: '鉴定费', value: `¥${whole}` },
    { label: '优惠', value: isOnline(payway) ? saving : `${coverers[payway]}${whole}` },
  ];
  if (!currentItem) return [fee];
  const { insured_amount, price: full, member_price } = currentItem;
  const guarantee = [
    { label: '兜底服务', value: `¥${yuan(guaranteeFee(currentItem, isMember))}`, isSum: true },
    { label: '兜底金额', value: `¥${insured_amount}` },
    { label: '服务费', value: `¥${yuan(full)}` },
    { label: '优惠', value: isMember ? `会员价减¥${yuan(full - member_price)}` : '无' },
  ];
  return [fee, guarantee];
}
