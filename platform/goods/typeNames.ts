import { goodsTypes } from '@/core/codes/goods';

/** The goods types that a shop can set or watch; a pledge is none of them. */
export const typeNames: Record<number, string> = {
  [goodsTypes.other]: '其他',
  [goodsTypes.boughtIn]: '回收',
  [goodsTypes.consigned]: '寄卖',
};
