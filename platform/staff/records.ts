import { records } from '../records';

/** Members who work only in sub-shops, by id. */
export const awayFromMainShop = records(() => new Set<number>());
