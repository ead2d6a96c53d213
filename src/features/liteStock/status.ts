import type { Tone } from '@/ui/text/Tag';

const names: Record<number, string> = {
  0: '待上架',
  1: '出售中',
  2: '已退回',
  3: '已售出',
  4: '已锁定库存',
  5: '已鉴定',
  6: '已售后退货',
  7: '计划锁单',
  8: '已废弃',
  9: '待上架',
};

export const isWaiting = (status?: number) => status === 0 || status === 9;
export const isOnSale = (status?: number) => status === 1;
export const isSold = (status?: number) => status === 3;

/** The tag of a goods item's status. */
export const stateLabel = (status = -1): { text: string; tone: Tone } => ({
  text: names[status] ?? '',
  tone: isOnSale(status) ? 'accent' : isSold(status) ? 'success' : 'warning',
});
