/*
 * Lists the consigned lines a shop has open or settled, settles open ones, and shows the resulting
 * notes. Open lines are worked out afresh on each request, so a payment is checked against the
 * present state and not against what the client saw. Settling appends one note, which moves its
 * lines from the open list to the settled one.
 */
import { sumBy, uniqBy } from 'es-toolkit';
import * as api from '@/features/finance/api';
import { answer, type Call, page, refuseUnless } from '../answer';
import { byId, hasWord, isAmong, nextId } from '../records';
import { checkFen } from '../sales/book';
import { staffNamed, staffOf } from '../standing';
import type { World } from '../world';
import { type ConsignLine, consignNotes, type Note, notesOf, unsettledOf } from './records';
import { checkVoucher, meets, paying } from './rules';

const ownerOf = ({ goods }: ConsignLine) => goods.customer ?? { id: 1, name: '默认客户' };

/**
 * Here cost_price is the due of the whole line and not of one piece: 2 pieces at 5000 give 10000.
 * The settled count `num` stays 0 while the line is open.
 */
const rowOf = (line: ConsignLine, isSettled: boolean) => ({
  order_no: line.order_no,
  goods_id: line.goods.id,
  goods_stock_code: line.goods.stock_code,
  goods_code: line.goods.goods_code,
  goods_title: line.goods.goods_title,
  front_pic: line.goods.front_pic,
  goods_num: line.pieces,
  num: isSettled ? line.pieces : 0,
  goods_type: line.goods.goods_type,
  goods_source: line.goods.source,
  goods_degree: line.goods.degree,
  c_id: ownerOf(line).id,
  c_name: ownerOf(line).name,
  cost_price: line.due,
  amount: line.amount,
  status: Number(isSettled),
});

const noteOf = (world: World, { lines, ...note }: Note) => ({
  ...note,
  order_no: `JK${100_000 + note.id}`,
  num: sumBy(lines, ({ pieces }) => pieces),
  amount: sumBy(lines, ({ amount }) => amount),
  c_name: world.customers.find(({ id }) => id === note.c_id)?.name ?? '',
  payment_name: staffNamed(world, note.staff_id)?.staff_name ?? '',
  goods: lines.map((line) => rowOf(line, true)),
});

const linesOf = ({ world, session }: Call, isSettled: boolean) =>
  isSettled ? notesOf(world, session.shopId).flatMap(({ lines }) => lines) : unsettledOf(world, session.shopId);

answer(
  api.consignPaymentList,
  (query, call) => {
    // The query asks for settled lines with 2, whereas the rows themselves carry 1 for settled and
    // 0 for open.
    const isSettled = query.status === 2;
    const rows = linesOf(call, isSettled)
      .filter((line) => isAmong(query.c_id, ownerOf(line).id) && meets(query, line.goods, ownerOf(line).name))
      .map((line) => rowOf(line, isSettled));
    return page(rows, query);
  },
  paying,
);

answer(api.getConsignPaymentCount, (_, call) => ({
  unpaid_count: linesOf(call, false).length,
  paid_count: linesOf(call, true).length,
}));

answer(
  api.consignPayment,
  ({ goods, c_id, staff_id, payment_time, memo = '', payment_voucher, total_actual_amount }, call) => {
    const { world, session } = call;
    checkVoucher(payment_voucher);
    for (const { actual_amount } of goods) checkFen(actual_amount);
    // A repeated order number would match the same open line twice and settle its pieces twice.
    refuseUnless(goods.length > 0 && uniqBy(goods, ({ order_no }) => order_no).length === goods.length, '请选择商品');
    // Amounts of 12000 and 8000 need a total of exactly 20000.
    refuseUnless(sumBy(goods, ({ actual_amount }) => actual_amount) === total_actual_amount, '合计金额不正确');

    const open = linesOf(call, false);
    const lines: ConsignLine[] = [];
    const error: { order_no: string; message: string }[] = [];
    for (const { order_no, num, actual_amount } of goods) {
      const line = open.find((one) => one.order_no === order_no && ownerOf(one).id === c_id);
      // The piece count must match in full: with 2 pieces open, a request for 1 is an error. The
      // amount paid may differ from what is due.
      if (line?.pieces === num) lines.push({ ...line, amount: actual_amount });
      else
        error.push({ order_no, message: line ? '待结款数量已变更，请返回刷新' : '该商品已结款或已退货，请勿重复结款' });
    }
    // All or nothing: one bad line returns the errors before any note is written.
    if (error.length > 0) return { status: 2, error };

    // The stored list itself, as notesOf returns a filtered copy and a push to that would be lost.
    const notes = consignNotes(world);
    // A staff id from another shop isn't accepted as payer; the caller's own staff record takes
    // its place, and 0 if there is none.
    const payer =
      world.staff.find(({ id, boss_shop_id }) => id === staff_id && boss_shop_id === session.shopId) ?? staffOf(call);
    notes.push({
      id: nextId(notes),
      shop_id: session.shopId,
      c_id,
      staff_id: payer?.id ?? 0,
      payment_time,
      memo,
      payment_voucher,
      lines,
    });
    return { status: 1 };
  },
  paying,
);

/**
 * Limited to the session's shop, so the detail can't find another shop's note by its id.
 */
const notes = ({ world, session }: Call) => notesOf(world, session.shopId).map((note) => noteOf(world, note));

answer(
  api.consignPaymentNoteList,
  ({ keyword, ...paging }, call) =>
    page(
      notes(call).filter(({ order_no, c_name, payment_name, goods }) =>
        hasWord(keyword, order_no, c_name, payment_name, ...goods.map((row) => row.goods_stock_code)),
      ),
      paging,
    ),
  paying,
);

answer(api.consignPaymentNoteDetail, ({ id }, call) => byId(notes(call), id, '结款单不存在'), paying);
