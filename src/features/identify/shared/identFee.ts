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
