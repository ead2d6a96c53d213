/*
 * Answers a buyer's requests from the price quote to the payment of a trade order. A wish becomes
 * terms priced from the listing, the terms become an unpaid order in tradeOrders, and a payment
 * puts the amount into the order's escrow before confirmPayment marks it paid. An order stays
 * unpaid while a bank transfer is under review, so its status and its transfer have to be read
 * together. Timers set with later close orders left unpaid and decide uploaded transfers; they
 * test the order again when they run, because it may have changed meanwhile.
 */
import { payTypes, tradeStatus, transferStatus } from '@/core/codes/trade';
import { replyCodes } from '@/core/request/codes';
import {
  balanceRefusedCode,
  calcOrderPriceInside,
  createOrderInside,
  getBalanceInside,
  getSmsXyd,
  getTradeConfig,
  type OrderWish,
  payOrderInside,
  selectBalanceInside,
  uploadPaymentInfo,
} from '@/features/trade/api';
import { identPayers } from '@/features/trade/types';
import { ownAddress } from '../address/records';
import { answer, type Call, Refusal, refuseUnless } from '../answer';
import { charge } from '../bills';
import { aMoment, daysAgo, later, nowText } from '../clock';
import { checkCode, numberOf, sendCode } from '../login';
import { listingOf, tradeGoods } from '../market/records';
import { amountIn, balance, buyerBail, escrow, moveMoney } from '../money';
import { nextId } from '../records';
import { needRight, ownerIdOf, shopById, userOf } from '../standing';
import { isOnMarket } from '../stock';
import { refuseWhileCounted } from '../stockChecks/records';
import type { World } from '../world';
import { amountOf, feeOf, type Order, receiverOf, type Terms } from './book';
import { closeOrder, confirmPayment, daySeconds, isBuyer, ownOrder, ownPurchase, tradeOrders } from './records';

/** Seconds until an unpaid order closes. */
const timeToPay = 30 * 60;
/** The most that a cancelled rush buy costs. */
const rushBail = 10_000;

const { none, seller, buyer } = identPayers;

/** Prices a wish from the listing: of the request only the count and what the buyer adds are believed. */
function termsOf(call: Call, { stock_code: [row] = [] }: OrderWish): Terms {
  const { world } = call;
  // An empty stock_code list leaves row undefined and is refused here too, like a count of 0 or
  // 1.5.
  refuseUnless(row && Number.isInteger(row.num) && row.num > 0, '数量不正确');
  const goods = tradeGoods(call, row.stock_code);
  const { service, is_physical } = listingOf(world, goods);
  const isCovered = Boolean(service || is_physical);
  // What the listing brings wins: the buyer's own choice counts only when the listing has neither
  // a service nor is_physical. The checks below rely on none being falsy.
  const image = service === 1 ? seller : !isCovered && row.ident_type === buyer ? buyer : none;
  const physical =
    service === 2 && !is_physical ? seller : !isCovered && row.ident_type_detection === buyer ? buyer : none;
  // Both can be set only when the buyer asks for both on a listing that covers nothing.
  refuseUnless(!(image && physical), '只能选择一种鉴定服务');
  refuseUnless(row.num === 1 || !(isCovered || image || physical), '含鉴定服务的商品每单限购1件');
  // The fee depends on who pays it: the buyer's account, or the owner of the shop that sells the
  // goods.
  const payer = (kind: number) => (kind === buyer ? ownerIdOf(call) : shopById(world, goods.shop_id).user_id);
  return {
    goods,
    num: row.num,
    unit_price: goods.peer_price,
    image,
    physical,
    image_fee: image && feeOf(world, 'image', payer(image)),
    physical_fee: physical && feeOf(world, 'physical', payer(physical)),
  };
}

// Stores nothing. It shares termsOf with createOrderInside, so a quote and an order made from the
// same wish and listing follow the same rules.
answer(calcOrderPriceInside, (wish, call) => ({ final_amount_sum: amountOf(termsOf(call, wish)) }));

answer(createOrderInside, (wish, call) => {
  needRight(call, 'trade_buy_goods');
  const { world, session } = call;
  const terms = termsOf(call, wish);
  const { goods } = terms;
  refuseUnless(goods.shop_id !== session.shopId, '不能购买自己店铺的商品');
  // Holds the unpaid orders of all buyers for these goods, since both the duplicate test and the
  // stock test need them.
  const unpaid = tradeOrders(world).filter((order) => order.goods === goods && order.status === tradeStatus.unpaid);
  if (unpaid.some((order) => isBuyer(call, order))) {
    throw new Refusal(replyCodes.unpaidOrder, '该商品已有待付款订单，请先处理');
  }
  refuseUnless(isOnMarket(goods), '商品已售出或已下架');
  refuseWhileCounted(world, goods.id);
  // Unpaid orders reserve their pieces without lowering the stock. With 3 available and 2
  // promised, a wish for 1 passes (1 + 2 <= 3) and a wish for 2 is refused.
  const promised = unpaid.reduce((sum, { num }) => sum + num, 0);
  refuseUnless(terms.num + promised <= goods.available_stock_num, '库存不足，商品已被其他买家拍下');

  const id = nextId(tradeOrders(world));
  const buyer_id = ownerIdOf(call);
  // The terms are copied in, so unit_price and the fees stay as they were when ordering. The
  // negative argument of daysAgo gives a time ahead: 1800 / 86400 of a day, or 30 minutes. In a
  // live room rush_bail is capped by what the buyer's bail holds: 6000 there gives 6000, 50000
  // gives 10000.
  const order: Order = {
    ...terms,
    id,
    order_no: `MY${nowText().slice(2, 10).replaceAll('-', '')}${String(id).padStart(4, '0')}`,
    status: tradeStatus.unpaid,
    pay_type: 0,
    buyer_id,
    is_physical: listingOf(world, goods).is_physical,
    created_at: nowText(),
    closes_at: daysAgo(-timeToPay / daySeconds),
    address: receiverOf(ownAddress(world, session.userId, wish.address_id)),
    refunds: [],
    broadcast_id: wish.broadcast_id,
    rush_bail: wish.broadcast_id && Math.min(rushBail, amountIn(world, buyerBail(buyer_id))),
  };
  tradeOrders(world).push(order);
  // An uploaded transfer keeps the order open past this time, as its own review then decides.
  later(
    timeToPay,
    () => order.status === tradeStatus.unpaid && !order.transfer && closeOrder(world, order, '超时未付款'),
  );
  return { order_no: order.order_no };
});

/** Whether the seller still has the pieces; a deleted item can't be sold, whatever it holds. */
const isInStock = (world: World, { goods, num }: Order) =>
  world.goods.includes(goods) && goods.available_stock_num >= num;

/**
 * Without an amount the default equals the order's own, so only status and stock are tested.
 * Refusals carry the orderChanged code.
 */
function checkPayable(world: World, order: Order, amount = amountOf(order)) {
  const refuse = (message: string) => {
    throw new Refusal(replyCodes.orderChanged, message);
  };
  if (order.status !== tradeStatus.unpaid)
    refuse(order.status === tradeStatus.closed ? '订单已关闭' : '订单已支付，请勿重复支付');
  // Catches a price changed after the buyer saw the sum they are now paying.
  if (amount !== amountOf(order)) refuse('订单金额已变化，请查看订单后重新支付');
  if (!isInStock(world, order)) refuse('商品库存不足，请联系卖家');
}

const bankPhone = (call: Call) => userOf(call.world, ownerIdOf(call)).phone;
const payingByBalance = 9;

/**
 * Sending and checking must use the same key, or a code that was sent would not be found again.
 */
const payerOf = (mobile: string) => numberOf(mobile, '86', '余额支付');

answer(getSmsXyd, ({ tradeType, mobile }, call) => {
  refuseUnless(tradeType === payingByBalance && mobile === bankPhone(call), '手机号不正确');
  sendCode(payerOf(mobile));
});

answer(payOrderInside, ({ order_no, pay_type, final_amount_sum, captcha = '' }, call) => {
  const { world } = call;
  const order = ownPurchase(call, { order_no });
  // Reads the order afresh at each run, so it can also be handed on in the bill and still notice
  // later changes.
  const check = () => {
    checkPayable(world, order, final_amount_sum);
    refuseUnless(!order.transfer, '转账凭证正在审核，请勿重复支付');
    refuseWhileCounted(world, order.goods.id);
  };
  refuseUnless(
    pay_type === payTypes.wechat || pay_type === payTypes.alipay || pay_type === payTypes.balance,
    '支付方式不正确',
  );
  const bill = {
    order_no,
    title: '贸易货款',
    amount: amountOf(order),
    to: escrow(order_no),
    check,
    // Passed on instead of called here, because confirmPayment expects the money to be in escrow
    // already.
    settle: () => confirmPayment(world, order, pay_type),
  };
  if (pay_type !== payTypes.balance)
    return charge(world, { ...bill, way: pay_type === payTypes.wechat ? 'wechat' : 'alipay' });
  // Stands outside the try so that its refusals keep their own codes; those raised inside it are
  // turned into balanceRefusedCode.
  check();
  try {
    refuseUnless(!order.change_price_total, '订单金额已修改，无法使用余额支付');
    checkCode(payerOf(bankPhone(call)), captcha);
    charge(world, { ...bill, way: balance(order.buyer_id) });
    return { body: { payState: 1 } };
  } catch (error) {
    // Only refusals become a reply; other errors go on up unchanged.
    if (error instanceof Refusal) return { code: balanceRefusedCode, msg: error.message };
    throw error;
  }
});

// Uses ownOrder with isBuyer, so asking for the state doesn't need the right to buy.
answer(selectBalanceInside, ({ order_no }, call) => ({
  body: { payState: ownOrder(call, { order_no }, isBuyer).paid_at ? 1 : 2 },
}));

answer(uploadPaymentInfo, ({ order_no, payment_doc }, call) => {
  const { world } = call;
  const order = ownPurchase(call, { order_no });
  checkPayable(world, order);
  refuseUnless(payment_doc, '请上传转账凭证');
  refuseWhileCounted(world, order.goods.id);
  // The timer below compares this very object, so a second upload replaces it and leaves the first
  // review without effect.
  const transfer: NonNullable<typeof order.transfer> = {
    audit_status: transferStatus.inReview,
    audit_reason: '',
    payment_doc,
  };
  // The status stays unpaid, while the transfer holds off both the closing timer and
  // payOrderInside.
  Object.assign(order, { pay_type: payTypes.transfer, transfer });
  later(aMoment, () => {
    if (order.transfer !== transfer || order.status !== tradeStatus.unpaid) return;
    // The stock may have gone during the review. The order is then closed before any money has
    // been moved.
    if (!isInStock(world, order)) {
      Object.assign(transfer, { audit_status: transferStatus.rejected, audit_reason: '商品库存不足，款项将原路退回' });
      return closeOrder(world, order, '转账未通过审核');
    }
    transfer.audit_status = transferStatus.accepted;
    // Must come before confirmPayment, which counts on the money lying in escrow.
    moveMoney(world, { to: escrow(order_no), amount: amountOf(order), title: '贸易货款', order_no });
    confirmPayment(world, order, payTypes.transfer);
  });
  return { result: true };
});

// The first three ways are served by payOrderInside, the public transfer by uploadPaymentInfo.
answer(getTradeConfig, () => ({
  is_balance: { config_value: 1 },
  is_wxpay: { config_value: 1 },
  is_alipay: { config_value: 1 },
  is_public_transfer: { config_value: 1 },
  company_name: { config_value: '杭州维阔网络科技有限公司' },
  collection_account: { config_value: '5719 0000 1234 5678' },
  bank_deposit: { config_value: '示例银行杭州湖滨支行' },
}));

// The phone comes from bankPhone, the same source that getSmsXyd compares the given number with.
answer(getBalanceInside, (_, call) => ({
  availBalance: amountIn(call.world, balance(ownerIdOf(call))),
  account_phone: bankPhone(call),
}));
