import type { UserAddress } from '../types';

/** Province, city, district and street in one line. */
export const fullAddress = ({ province, city, area, address }: Partial<UserAddress>) =>
  [province, city, area, address].join('');
