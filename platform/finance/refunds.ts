/*
 * Answers the refund list, its counts and the payment of a refund, all from the shop's
 * after-sales. The status isn't a field of its own: it is derived from whether the after-sale
 * holds a payment, so list and counts agree. Paying looks the refund up in the same rows and hands
 * its sale and after-sale on to payRefund.
 */
import { afterRefundList, afterRefundListCount, afterRefundPayment } from '@/features/finance/api';
import { paymentStatus } from '@/features/finance/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { found, isAmong } from '../records';
import { payRefund, refundsOf } from '../sales/records';
import { staffNamed } from '../standing';
import { checkVoucher, meets, paying, statusCounts } from './rules';

/**
 * The copy is shallow: sale and afterSale stay the stored objects, which the payment below relies
 * on. The refund's number is the after-sale's with SH turned into TK, so SH7 becomes TK7.
 */
const refunds = ({ world, session }: Call) =>
  refundsOf(world, session.shopId).map((refund) => ({
    ...refund,
    order_no: refund.afterSale.order_no.replace('SH', 'TK'),
    status: refund.afterSale.paid ? paymentStatus.made : paymentStatus.due,
  }));

answer(
  afterRefundList,
  (query, call) => {
    const rows = refunds(call)
      .filter(
        ({ sale, afterSale, order_no, status }) =>
          status === query.status &&
          isAmong(query.after_sale_staff_id, afterSale.staff_id) &&
          meets(query, sale.goods, order_no, afterSale.order_no),
      )
      .map(({ sale: { goods }, afterSale, ...row }) => ({
        ...row,
        id: afterSale.id,
        goods_image: goods.front_pic,
        goods_title: goods.goods_title,
        goods_num: afterSale.goods_num,
        after_sales_order_no: afterSale.order_no,
        refund_staff_name: staffNamed(call.world, afterSale.staff_id)?.staff_name ?? '',
        created_at: afterSale.created_at,
        refund_money: afterSale.refund_money,
        amount: afterSale.paid?.amount,
        payment_voucher: afterSale.paid?.refund_image,
        payment_time: afterSale.paid?.at,
        account_type: afterSale.refund_account_type ?? 0,
        account_name: afterSale.refund_username,
        account_number: afterSale.refund_account,
        bank_name: afterSale.refund_bank_name,
      }));
    return page(rows, query);
  },
  paying,
);

answer(afterRefundListCount, (_, call) => statusCounts(refunds(call)));

answer(
  afterRefundPayment,
  ({ id, amount, payment_voucher }, call) => {
    // Searched among the session shop's refunds only, so another shop's id counts as not found.
    const { sale, afterSale } = found(
      refunds(call).find((refund) => refund.afterSale.id === id),
      '退款单不存在或售后已关闭',
    );
    // Both checks come before payRefund, so a repeated payment or a missing voucher records
    // nothing.
    refuseUnless(!afterSale.paid, '该退款单已退款，请勿重复打款');
    checkVoucher(payment_voucher);
    payRefund(call, sale, afterSale, { amount, refund_image: payment_voucher });
  },
  paying,
);
