import { records } from '../records';

/** Gifts that wait for their user; a verification that passes adds one. */
export const waitingGifts = records((): { user_id: number; kind: 'student' | 'merchant' }[] => [
  { user_id: 7, kind: 'merchant' },
  { user_id: 7, kind: 'student' },
]);

/** Users who have yet to take the rights of a new user. */
export const newUsers = records(() => new Set([13]));
