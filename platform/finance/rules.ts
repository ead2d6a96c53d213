/*
 * Holds the filters, checks and counts that the finance lists and payments share. An item meets a
 * query only if every condition holds, with the keyword tried on the item's texts and the
 * caller's.
 */
import { type FinanceQuery, paymentStatus } from '@/features/finance/types';
import { refuseUnless } from '../answer';
import { hasWord, isAmong } from '../records';
import type { Goods } from '../world';

export const paying = { right: 'finance_recover_payment' } as const;

export const checkVoucher = (voucher: string) => refuseUnless(voucher, '请上传打款凭证图片');

/** `texts` are searched beside the item's own. */
export const meets = (query: FinanceQuery, goods: Goods, ...texts: string[]) =>
  (['goods_type', 'category_id', 'brand_id', 'erp_brand_id'] as const).every((key) =>
    isAmong(query[key], goods[key]),
  ) &&
  isAmong(query.goods_source ?? query.source, goods.source) &&
  isAmong(query.goods_degree, goods.degree) &&
  hasWord(query.keyword, goods.goods_title, goods.stock_code, goods.goods_code, ...texts);

/**
 * A row whose status is neither due nor made is counted in neither.
 */
export const statusCounts = (rows: { status: number }[]) => ({
  status_0: rows.filter(({ status }) => status === paymentStatus.due).length,
  status_1: rows.filter(({ status }) => status === paymentStatus.made).length,
});
