/*
 * Answers the care calls: browsing projects, placing, paying, shipping and cancelling orders, and
 * topping up the care balance. Handlers look orders up among those of the session's user, check
 * the status, change the stored order in place and, where courier or workshop come next, hand it
 * to carryOn, which moves it on by timer. A chosen order is paid first and shipped later; a booked
 * one is handed over at once and paid after the workshop's quote.
 */
import { countBy, omit } from 'es-toolkit';
import { isOneOf } from '@/core/codes/isOneOf';
import * as api from '@/features/care/api';
import { carePayTypes, careStatus, careTypes } from '@/features/care/codes';
import type { HandOver } from '@/features/care/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { charge } from '../bills';
import { nowText } from '../clock';
import { traceOfParcel } from '../courier';
import { amountIn, careBalance, moveMoney, movementsOf } from '../money';
import { pictureUrl } from '../pictures';
import { byId, found, nextId } from '../records';
import { settings } from '../settings';
import { standingOf } from '../standing';
import { depositOptions, projectGroups } from './catalogue';
import {
  type CareOrder,
  careOrders,
  carryOn,
  newOrder,
  noteHandOver,
  orderedProject,
  sendBack,
  signings,
} from './records';

const ordersOf = ({ world, session }: Call) => careOrders(world).filter(({ user_id }) => user_id === session.userId);
/**
 * Takes either key. A missing id becomes NaN, which equals nothing, so only order_no can match
 * then. An order of another user counts as not existing.
 */
const ownOrder = (call: Call, { id, order_no }: { id?: number; order_no?: string }) =>
  found(
    ordersOf(call).find((order) => order.id === Number(id) || order.order_no === order_no),
    '订单不存在',
  );
/**
 * Strips what only the server needs before an order leaves it.
 */
const shown = (order: CareOrder) => omit(order, ['user_id', 'payments', 'return_city']);

const changed = '订单状态已变更，请刷新后重试';

answer(api.getAdvertisement, () => ({ image_url: pictureUrl('banner/care.jpg') }));
answer(api.getNurseProjectList, () => projectGroups);
answer(api.getCustomerService, () => ({
  wechat_img: `${settings.baseUrl}h5/code.png?text=plessa-care`,
  phone: settings.careDepartment.phone,
  com_we_url: '',
}));

answer(api.getNurseOrderList, ({ status, ...paging }, call) =>
  page(
    ordersOf(call)
      .filter((order) => status === undefined || order.status === status)
      .map(shown),
    paging,
  ),
);
answer(api.getNurseOrderBadge, (_, call) => countBy(ordersOf(call), ({ status }) => status));
answer(api.getNurseOrderDetail, ({ id }, call) => shown(ownOrder(call, { id })));

/** The steps of a trace from the first on, with the courier's state after each. */
const stages = [
  { status: '已揽收', state: 1 },
  { status: '运输中', state: 0 },
  { status: '运输中', state: 0 },
  { status: '派送中', state: 5 },
  { status: '已签收', state: 3 },
];

answer(api.getNurseOrderLogistics, ({ tracking_code, phone }, { world }) => {
  // Set once carryOn has signed the parcel early. Steps the courier would reach after that moment
  // are cut off; the times are compared as text, so their format must sort by time.
  const time = signings(world).get(String(tracking_code));
  const trace = traceOfParcel(world, tracking_code, phone).filter((row) => !time || row.time <= time);
  if (trace.length === 0) return { status: '500', message: '查询无结果，请隔段时间再查' };
  // The trace runs newest first while stages runs oldest first, hence the reversed index: three
  // rows get the states 0, 0, 1 from the top.
  const data = trace.map((row, index) => ({ ...row, ...stages[trace.length - 1 - index] }));
  // A trace cut short by an early signing lacks its last step, so the signing goes on top with
  // state 3. A full trace of five rows already ends in it.
  if (time && data.length < stages.length) data.unshift({ time, context: '快件已签收', ...stages.at(-1) });
  return { status: '200', message: 'ok', state: data[0]?.state, data };
});

/**
 * The return address and the workshop's address are needed either way. With delivery_type 1 the
 * sender's phone is required too, otherwise the number of a parcel already sent.
 */
function checkHandOver({ delivery_type, user, express_no, return: back, platform }: HandOver) {
  refuseUnless(back?.phone && platform, '请选择回寄地址');
  refuseUnless(delivery_type === 1 ? user?.phone : express_no, '寄件信息不完整');
}

answer(api.createNurseOrder, (request, { world, session: { userId } }) => {
  const isMember = Boolean(standingOf(world, userId).is_member);
  const lines = (request.order_type === careTypes.chosen ? request.data : []).map(({ level, ...line }) => ({
    ...line,
    level: level.map(({ nurse_id }) => orderedProject(nurse_id)),
  }));
  // Nothing is stored until the unshift at the end, so a refusal below leaves no trace. Prices
  // come from the catalogue through orderedProject, not from the request. A booked order has no
  // lines yet and starts with a total of 0.
  const order = newOrder(nextId(careOrders(world)), userId, lines, isMember);
  if (request.order_type === careTypes.chosen) {
    refuseUnless(lines.length > 0 && lines.every(({ level }) => level.length > 0), '请选择养护项目');
  } else {
    const { nurse_goods_photo, nurse_remark, goods_num } = request;
    checkHandOver(request);
    refuseUnless(nurse_goods_photo && goods_num >= 1 && goods_num <= 30, '预约信息不完整');
    Object.assign(order, {
      order_type: careTypes.booked,
      status: careStatus.toHandOver,
      nurse_goods_photo,
      nurse_remark,
      goods_num,
    });
    // Has to precede carryOn, which remembers delivery_info to notice a cancelled pickup.
    noteHandOver(order, request);
    carryOn(world, order);
  }
  // In front, as the list is kept newest first.
  careOrders(world).unshift(order);
  return { id: order.id };
});

answer(api.createNurseOrderPay, ({ id, pay_type }, call) => {
  const { world } = call;
  const order = ownOrder(call, { id });
  const { status, order_no } = order;
  const isFirst = status === careStatus.unpaid;
  // An unpaid order owes the price of its chosen projects; later payments concern the balance set
  // by the workshop's quote.
  const amount = (isFirst ? order.before_pay_amount : order.after_pay_amount) ?? 0;
  const ways = { 5: careBalance(order.user_id), 6: 'alipay', 7: 'wechat' } as const;
  return charge(world, {
    way: found(ways[pay_type as 5], '不支持该支付方式'),
    order_no,
    title: isFirst ? '养护订单' : '养护尾款',
    amount,
    // Compares with the status read when the payment was asked for, so an order cancelled or paid
    // in between is refused. Apart from unpaid, only balanceDue can be paid.
    check: () => refuseUnless(order.status === status && (isFirst || status === careStatus.balanceDue), changed),
    settle() {
      order.payments.push({ pay_type, amount });
      Object.assign(order, { pay_type, status: isFirst ? careStatus.toHandOver : careStatus.inCare });
      // After the first payment the order waits for the user to ship; after the balance the
      // workshop goes on by itself.
      if (!isFirst) carryOn(world, order);
    },
  });
});

answer(api.cancelNurseOrder, ({ id }, call) => {
  const order = ownOrder(call, { id });
  const { order_no, user_id, payments } = order;
  const { unpaid, toHandOver, balanceDue, closed } = careStatus;
  refuseUnless(isOneOf(order.status, [unpaid, toHandOver, balanceDue]) && order.refund_status !== 1, changed);
  for (const { pay_type, amount } of payments) {
    // Only payments from the care balance go back to it; for the other ways the movement names no
    // receiving account.
    const to = pay_type === carePayTypes.balance ? careBalance(user_id) : undefined;
    moveMoney(call.world, { to, amount, title: '订单退款', order_no });
  }
  // By now the goods lie in the workshop.
  if (order.status === balanceDue) sendBack(call.world, order, nowText());
  // Must follow sendBack, which sets the status to sentBack. Closing also stops a pending step of
  // carryOn, because that step checks the status first. An order without payments gets
  // refund_status 0.
  Object.assign(order, { status: closed, refund_status: Number(payments.length > 0) });
  return {};
});

answer(api.createNurseOrderShipment, ({ order_no, ...handOver }, call) => {
  const order = ownOrder(call, { order_no });
  // A filled express_no means a shipment is already arranged, so a second one is refused.
  refuseUnless(order.status === careStatus.toHandOver && !order.express_no, changed);
  checkHandOver(handOver);
  noteHandOver(order, handOver);
  carryOn(call.world, order);
  return {};
});

answer(api.cancelNurseOrderShipment, ({ order_no }, call) => {
  const order = ownOrder(call, { order_no });
  refuseUnless(order.status === careStatus.toHandOver && order.express_no, changed);
  // The fresh array matters: the status stays toHandOver, so the waiting pickup can tell only by
  // the changed delivery_info that it was called off.
  Object.assign(order, { express_no: '', delivery_info: [] });
  return {};
});

answer(api.getMyBalance, (_, { world, session }) => ({
  balance: amountIn(world, careBalance(session.userId)),
  servicer: { name: '养护专员 小禾', share_code: 'YH0021' },
}));

// The direction is read off the sign, 1 for money in and 0 for money out, and has to be worked out
// before the filter can use it.
answer(api.getMyBalanceRecord, ({ change_type, ...paging }, { world, session }) =>
  page(
    movementsOf(world, careBalance(session.userId))
      .map(({ id, title, order_no, created_at, amount }) => ({
        id,
        reason: `${title} ${order_no}`.trim(),
        created_at,
        type: Number(amount > 0),
        change: amount,
      }))
      .filter(({ type }) => change_type === undefined || type === change_type),
    paging,
  ),
);

answer(api.getDepositSku, () => depositOptions);

answer(api.createDeposit, ({ config_id, pay_type }, { world, session }) => {
  const option = byId(depositOptions, config_id, '充值金额不存在');
  const to = careBalance(session.userId);
  // Built from the user and the number of movements so far: user 1 with 12 movements gets
  // CZ26001012.
  const order_no = `CZ${26_000_000 + session.userId * 1000 + movementsOf(world, to).length}`;
  return charge(world, {
    way: pay_type === 2 ? 'alipay' : 'wechat',
    order_no,
    title: '充值',
    amount: option.recharge_amount,
    to,
    // The gift is booked as a movement of its own under the same order_no, so the record shows it
    // apart from the amount paid.
    settle: () => moveMoney(world, { to, amount: option.gift_amount, title: '充值赠送', order_no }),
  });
});
