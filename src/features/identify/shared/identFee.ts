import { identPayTypes } from '@/core/codes/identification';
import type { ServicePrice } from '../api';

export const identServices = { image: 1, physical: 7 } as const;

/** What the asker pays for an authentication, in fen; undefined while that isn't known. */
export function identFee(
  prices: ServicePrice[] | Omit<ServicePrice, 'id'> | undefined,
  kind: keyof typeof identServices,
) {
  const price = Array.isArray(prices) ? prices.find(({ id }) => id === identServices[kind]) : prices;
  return price?.member_grade ? price.member_price : price?.appraisal;
}

/** What is taken from the user's account in the place of money; "" when a wallet pays. */
export function usetitle(pay_type: number, points?: number, cards_num?: number) {
  const texts: Record<number, string> = {
    [identPayTypes.card]: `使用${cards_num ?? ''}鉴定卡`,
    [identPayTypes.points]: `使用${points ?? ''}积分`,
    [identPayTypes.freeCount]: `使用${cards_num ?? ''}次`,
    [identPayTypes.listingTag]: '使用1张Quor检测挂牌',
  };
  return texts[pay_type] ?? '';
}
