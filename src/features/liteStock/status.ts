/*
 * Turns a listing status into the label and colour of its tag, and into the yes-or-no questions by
 * which screens choose their actions. A status without a name gets an empty text and the warning
 * tone.
 */
import { listingStatus } from '@/core/codes/goods';
import type { Tone } from '@/ui/text/Tag';

const names: Record<number, string> = {
  [listingStatus.waiting]: '待上架',
  [listingStatus.onSale]: '出售中',
  [listingStatus.returned]: '已退回',
  [listingStatus.sold]: '已售出',
  [listingStatus.locked]: '已锁定库存',
  [listingStatus.authenticated]: '已鉴定',
  [listingStatus.returnedAfterSale]: '已售后退货',
  [listingStatus.lockPlanned]: '计划锁单',
  [listingStatus.discarded]: '已废弃',
  [listingStatus.takenOff]: '待上架',
};

/**
 * Covers both statuses labelled 待上架, so goods taken off sale can be listed again like new ones.
 */
export const isWaiting = (status?: number) => status === listingStatus.waiting || status === listingStatus.takenOff;
export const isOnSale = (status?: number) => status === listingStatus.onSale;
export const isSold = (status?: number) => status === listingStatus.sold;

/** The tag of a goods item's status. */
export const stateLabel = (status = -1): { text: string; tone: Tone } => ({
  text: names[status] ?? '',
  tone: isOnSale(status) ? 'accent' : isSold(status) ? 'success' : 'warning',
});
