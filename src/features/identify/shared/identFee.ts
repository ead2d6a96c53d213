import type { ServicePrice } from '../api';

export const identServices = { image: 1, physical: 7 } as const;

/** What the asker pays for an authentication, in fen; undefined while that isn't known. */
export function identFee(prices: ServicePrice | ServicePrice[] | undefined, kind: keyof typeof identServices) {
  const price = [prices].flat().find((one) => one?.id === identServices[kind]);
  return price?.member_grade ? price.member_price : price?.appraisal;
}
