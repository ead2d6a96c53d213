/*
 * Lists what a shop owes for goods it took in and records the payments. The recycle list and the
 * transfer list are two views of the same `Purchase` objects: both filter with `fits`, build rows
 * with `rowOf` and settle through `pay`. A payment stores its own cost price, amount, voucher and
 * time on the purchase, and marks the goods as paid.
 */
import { omit } from 'es-toolkit/object/omit';
import { recoverStatus } from '@/core/codes/goods';
import * as api from '@/features/finance/api';
import type { FinanceQuery } from '@/features/finance/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { nowText } from '../clock';
import { writeHistory } from '../history';
import { found, isAmong } from '../records';
import { checkFen } from '../sales/book';
import { type Purchase, piecesDue, purchasesOf } from './records';
import { checkVoucher, meets, paying, statusCounts } from './rules';

function rowOf(purchase: Purchase) {
  const { goods, payee, paid } = purchase;
  // The payee is spread first, so the goods' id wins over any id it has; `pay` finds purchases by
  // that id. Once paid, the cost price comes from the payment, so a later price change leaves the
  // row as it was.
  return {
    account_type: 0,
    ...payee,
    id: goods.id,
    order_no: `DK${100_000 + goods.id}`,
    status: paid ? 1 : 0,
    goods_id: goods.id,
    c_id: goods.customer?.id ?? 1,
    c_name: goods.customer?.name ?? '默认客户',
    goods_image: goods.front_pic,
    goods_title: goods.goods_title,
    goods_num: piecesDue(purchase),
    goods_stock_code: goods.stock_code,
    goods_sale_name: goods.staff?.staff_name ?? '',
    in_stock_time: goods.in_stock_time,
    goods_cost_price: paid?.cost_price ?? goods.cost_price,
    actual_amount: paid?.amount,
    payment_voucher: paid?.voucher,
    payment_time: paid?.at,
  };
}

const all = ({ world, session }: Call) => purchasesOf(world, session.shopId);

/** Transfers are the same debts, where the seller has an account: paid in one list, they are paid in both. */
const transfers = (call: Call) => all(call).filter(({ payee }) => payee?.account_number);

/**
 * Paid is 1 and unpaid 0, compared strictly, so a query without a status matches no purchase.
 */
const fits = ({ goods, paid }: Purchase, query: FinanceQuery) =>
  Number(Boolean(paid)) === query.status &&
  isAmong(query.goods_sale_id, goods.staff?.id) &&
  meets(query, goods, goods.customer?.name ?? '');

/** `due` is what the payer was shown. */
function pay(call: Call, id: number, due: number, amount: number, voucher: string) {
  const purchase = found(
    all(call).find(({ goods }) => goods.id === id),
    '打款单不存在',
  );
  const { goods } = purchase;
  const pieces = piecesDue(purchase);
  refuseUnless(!purchase.paid, '该打款单已打款，请勿重复打款');
  // Refuses when cost or pieces changed after the payer saw the sum: 3 pieces at 12000 are 36000,
  // and a page still showing 30000 doesn't pass. In the recycle list the amount really paid may
  // differ; a transfer sends one figure as both, so it must match exactly.
  refuseUnless(due === goods.cost_price * pieces, '应打款金额已变更，请刷新后重试');
  checkFen(amount);
  checkVoucher(voucher);
  // The checks come first, so a refused payment changes nothing. The purchase is changed in place
  // because both lists read it.
  Object.assign(purchase, { pieces, paid: { cost_price: goods.cost_price, amount, voucher, at: nowText() } });
  goods.recover_status = recoverStatus.paid;
  writeHistory(call, goods, { entry: '回收打款' }, ['打款状态：已打款']);
}

answer(
  api.getFinanceRecycleList,
  (query, call) =>
    page(
      all(call)
        .filter((one) => fits(one, query))
        .map(rowOf),
      query,
    ),
  paying,
);
answer(api.getFinanceRecycleCount, (_, call) => statusCounts(all(call).map(rowOf)));
answer(
  api.financeRecyclePayment,
  ({ id, amount, actual_amount, payment_voucher }, call) => pay(call, id, amount, actual_amount, payment_voucher),
  paying,
);

answer(
  api.requestRecycleTransferList,
  ({ transfer_status, staff_id, sub_shop_id, recycle_status, start_time, end_time, ...query }, call) => {
    // A missing or unknown sub-shop gives undefined, and then it doesn't narrow the list.
    const subShop = call.world.subShops.find(({ id }) => id === sub_shop_id);
    // `fits` reads the recycle list's names, so the transfer status and the staff id are passed
    // under those.
    const rows = transfers(call)
      .filter((purchase) => fits(purchase, { ...query, status: transfer_status, goods_sale_id: staff_id }))
      .filter(
        ({ goods: { staff, created_at } }) =>
          // A debt begins when the goods are booked in, so all of them have been taken in.
          isAmong(recycle_status, 1) &&
          (!subShop || subShop.staff_ids.includes(staff?.id ?? 0)) &&
          (!start_time || created_at >= String(start_time)) &&
          (!end_time || created_at <= String(end_time)),
      )
      .map((purchase) => ({
        ...omit(rowOf(purchase), ['status']),
        customer: { ...purchase.payee, name: purchase.payee?.account_name ?? '' },
      }));
    return page(rows, query);
  },
  paying,
);
answer(api.requestRecycleTransferListStatistics, (_, call) => statusCounts(transfers(call).map(rowOf)));
answer(
  api.requestRecycleTransfer,
  ({ id, amount, payment_voucher }, call) => pay(call, id, amount, amount, payment_voucher),
  paying,
);
