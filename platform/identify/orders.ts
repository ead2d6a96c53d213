/*
 * Creates and settles authentication and estimate orders. A submission goes through `makeOrder`,
 * which reuses a matching order or adds an unpaid one; payment then finds the order by its key and
 * goes through `payOrder`, which works out the cost with `termsOf` and hands `check` and `settle`
 * to `charge`. Photo orders covered by a trade skip that step and are marked paid on submission.
 * Both routes to payment announce the order through `identPaid`. Orders live in `identOrders`, and
 * balances in the user's purse.
 */
import { type IdentifyOrderType, type IdentPayType, identKinds, identPayTypes } from '@/core/codes/identification';
import { getPriceEstimatePayInfo } from '@/features/estimates/api';
import { submitAuthenticationData } from '@/features/identify/api';
import {
  createRealIdentityOrder,
  getImageIdentityMetalInfo,
  getRealIdentityMetaInfo,
  payForPriceEstimateOrder,
  payForRealIdentityOrder,
  submitAuthenOrder,
} from '@/features/identify/order/api';
import type { ExtraPhotoRequest, IdentBrand, ImageOrderParams } from '@/features/identify/types';
import type { ExtraPhotoParams } from '@/features/identifyOrders/api';
import type { PostalContact } from '@/features/identifyOrders/types';
import { answer, type Call, Refusal } from '../answer';
import { charge } from '../bills';
import { later, nowText } from '../clock';
import type { Parcel } from '../courier';
import { standingOf } from '../standing';
import { orderCovering } from '../trade/photos';
import { purseOf } from '../world/purses';
import { findSerial, type Serial, servicePrices } from './catalogue';
import { findOrder, identOrders, identPaid } from './records';

/** An order of any kind; amounts in fen. */
export interface IdentOrder {
  id: number;
  order_num: string;
  user_id: number;
  type: IdentifyOrderType;
  /**
   * Starts as `unpaid`. Payment makes it `paid`; a sent-in order that is still unpaid when its
   * timer runs out becomes `closed`, and `payOrder` refuses both of these states.
   */
  state: 'unpaid' | 'paid' | 'closed';
  created_at: string;
  payment_at: string;
  /**
   * 0 until `payOrder` settles it. An order covered by a trade keeps 0 although it is paid.
   */
  pay_type: IdentPayType | 0;
  /**
   * What was charged in money, guarantee included. A card payment without a guarantee leaves it 0.
   */
  paid_amount: number;
  /** Once it is paid: what the authentication itself cost. */
  fee?: number;
  /**
   * The part of the fee that was met without money: the whole fee for cards, points and the like,
   * 0 for an online payment.
   */
  deduct_money: number;
  points: number;
  cards_num: number;
  /** 0: without a guarantee. */
  insured_amount: number;
  /**
   * The wallet for the guarantee, which matters when the fee itself isn't paid online.
   */
  insurance_pay_type: number;
  /** What it was made from. */
  origin: string;
  brand: IdentBrand;
  category: { id: number; name: string };
  /** For a CCIC listing. */
  zj_c_id: number;
  zj_b_id: number;
  /** For an order by photos. */
  photos?: { serial: Serial; given: ImageOrderParams; added?: ExtraPhotoParams };
  /** How far a paid order has come, in the codes of its kind. */
  status?: number;
  verdict?: { result: number; at: string; remark: string };
  /** What the expert has asked for and the user has sent, the newest last. */
  exchanges?: ExtraPhotoRequest[];
  /** Of the user's own goods item that was sent in. */
  stock_code?: string;
  /** For an item that is sent in. */
  way?: { sender: PostalContact; out: Parcel; back?: Parcel };
}

interface Service {
  /** Of its price. */
  id: number;
  title: string;
  prefix: string;
  /**
   * The purse field that holds this service's cards. `termsOf` reads the balance from it and
   * `payOrder` takes the card out of it.
   */
  cards: 'ident_card_num' | 'all_card_num' | 'listing_card_num' | 'valuation_card_num';
}

export const services: Record<IdentifyOrderType, Service> = {
  [identKinds.photos]: { id: 1, title: '图片鉴定', prefix: 'JD', cards: 'ident_card_num' },
  [identKinds.listing]: { id: 3, title: '中检挂牌鉴定', prefix: 'ZJ', cards: 'listing_card_num' },
  [identKinds.item]: { id: 4, title: '实物鉴定', prefix: 'SW', cards: 'all_card_num' },
  [identKinds.estimate]: { id: 2, title: '估价', prefix: 'GJ', cards: 'valuation_card_num' },
};

/**
 * Works out what this user would pay now: the member or the regular price, and the same fee in
 * points at a tenth of its fen. A photo order costs a member 1990 fen or 199 points, others 2990
 * fen or 299 points.
 */
export function termsOf({ world, session }: Call, type: IdentifyOrderType) {
  const purse = purseOf(world.purses, session.userId);
  // The cast hides a possible undefined, so every id in `services` needs a row in the catalogue's
  // prices.
  const price = servicePrices.find(({ id }) => id === services[type].id) as (typeof servicePrices)[number];
  const { is_member } = standingOf(world, session.userId);
  const fee = is_member ? price.member_price : price.appraisal;
  return { purse, price, fee, points: Math.round(fee / 10), cards: purse[services[type].cards] };
}

/**
 * The same origin makes no second order: forms name themselves by a token, and what has no token makes a new order
 * only once the last one is paid or closed.
 */
export function makeOrder(
  { world, session }: Call,
  type: IdentifyOrderType,
  origin: string,
  subject: Pick<IdentOrder, 'brand' | 'category'> & Partial<IdentOrder>,
) {
  const isSentIn = type === identKinds.listing || type === identKinds.item;
  // Photo orders and estimates match in any state, so sending a form again returns its order even
  // after payment. A sent-in order matches only while unpaid, which lets the same details start a
  // new one later.
  const made = identOrders(world).find(
    (order) =>
      order.user_id === session.userId &&
      order.type === type &&
      order.origin === origin &&
      (!isSentIn || order.state === 'unpaid'),
  );
  if (made) return made;
  // The id follows from the length of the list: the first order gets 5001, the third 5003. Orders
  // therefore have to stay in the list, or ids would repeat.
  const id = 5001 + identOrders(world).length;
  const created_at = nowText();
  // The order number joins the service's prefix, the digits of the creation time and the id, so
  // orders made at the same moment still differ. `subject` is spread last and overrides the
  // defaults, such as the two `zj` ids.
  const order: IdentOrder = {
    id,
    order_num: `${services[type].prefix}${created_at.replace(/\D/g, '')}${id}`,
    user_id: session.userId,
    type,
    state: 'unpaid',
    created_at,
    payment_at: '',
    pay_type: 0,
    paid_amount: 0,
    deduct_money: 0,
    points: 0,
    cards_num: 0,
    insured_amount: 0,
    insurance_pay_type: 1,
    origin,
    zj_c_id: 0,
    zj_b_id: 0,
    ...subject,
  };
  identOrders(world).push(order);
  // The state is looked at when the timer fires, so an order paid in the meantime stays paid.
  if (isSentIn) later(86_400, () => order.state === 'unpaid' && Object.assign(order, { state: 'closed' }));
  return order;
}

/** What a guarantee costs. */
export const guaranteeFee = ({ world, session }: Call, insured_amount: number) =>
  Math.round(insured_amount * (standingOf(world, session.userId).is_member ? 0.02 : 0.03));

/** Pays an order from what the account has, or writes the bill for a wallet. Amounts are checked again when it pays. */
function payOrder(
  call: Call,
  order: IdentOrder,
  pay_type: IdentPayType,
  insured_amount = 0,
  guaranteeWay: number = identPayTypes.wechat,
) {
  const { purse, fee, points } = termsOf(call, order.type);
  const { title, cards } = services[order.type];
  const isOnline = pay_type === identPayTypes.wechat || pay_type === identPayTypes.alipay;
  // Online, the fee and the guarantee are charged together; otherwise only the guarantee costs
  // money. For a non-member's photo order with 200000 insured, the guarantee is 6000, so the
  // amount is 8990 through a wallet and 6000 with a card.
  const amount = (isOnline ? fee : 0) + guaranteeFee(call, insured_amount);
  // Names the balance to draw on, how much to take and the message if it falls short. Ways of
  // paying that aren't in the table take 0, so the balance test passes and `settle` subtracts
  // nothing.
  const [store, count, lacking] = (
    {
      [identPayTypes.card]: [cards, 1, order.type === identKinds.estimate ? '估价卡不足' : '鉴定卡不足'],
      [identPayTypes.points]: ['points', points, '积分不足'],
      [identPayTypes.freeCount]: ['erp_ident_card_num', 1, '免费次数不足'],
    } as Partial<Record<IdentPayType, [typeof cards | 'points' | 'erp_ident_card_num', number, string]>>
  )[pay_type] ?? [cards, 0, ''];

  // Reads the order and the purse afresh at each call, because either can change between asking
  // for the bill and paying it. The fee and the count stay as worked out above.
  const check = () => {
    if (order.state === 'paid') throw new Refusal(40920, '订单已支付，请勿重复支付');
    if (order.state === 'closed') throw new Refusal(40921, '订单已关闭');
    if (purse[store] < count) throw new Refusal(40922, lacking);
    // This way of paying relies on the tag code submitted with the photos, so orders without
    // photos are refused too.
    if (pay_type === identPayTypes.listingTag && !order.photos?.given.trace_encryption_code)
      throw new Refusal(40923, '该商品没有检测挂牌');
  };
  // Takes the balance and marks the order in one go. The computed key records the count under
  // `points` or `cards_num`; an online payment writes 0 to `cards_num`.
  const settle = () => {
    purse[store] -= count;
    Object.assign(order, {
      state: 'paid',
      payment_at: nowText(),
      pay_type,
      paid_amount: amount,
      fee,
      deduct_money: isOnline ? 0 : fee,
      [pay_type === identPayTypes.points ? 'points' : 'cards_num']: count,
      insured_amount,
    });
    // Told last, so that whoever reacts finds the order already paid, with its amounts filled in.
    identPaid.tell(call.world, order);
  };
  // Runs before anything is written, so a refused payment leaves the order as it was.
  check();
  Object.assign(order, { insured_amount, insurance_pay_type: guaranteeWay });
  // An online payment uses one wallet for fee and guarantee. Otherwise the guarantee's own wallet
  // decides, and whatever isn't Alipay counts as WeChat.
  const way = (isOnline ? pay_type : guaranteeWay) === identPayTypes.alipay ? 'alipay' : 'wechat';
  return charge(call.world, { way, order_no: order.order_num, title, amount, check, settle });
}

// By photos

answer(submitAuthenticationData, (given, call) => {
  const serial = findSerial(call.world, given.appraisal_classify_id);
  if (!serial) throw new Refusal(40421, '该款式暂不支持鉴定');
  const category = { id: serial.category_id, name: serial.brand.category.name };
  const trade = given.trade_no && orderCovering(call, given.trade_no, given.form_token);
  // The form token serves as the origin, so a repeated submission gets the first order back, with
  // the photos it was first given.
  const order = makeOrder(call, identKinds.photos, given.form_token, {
    brand: serial.brand,
    category,
    photos: { serial, given },
  });
  // The trade has already covered the fee, so the order is paid without `payOrder` and no purse is
  // touched. Testing for `unpaid` keeps a repeated submission from announcing the same order
  // twice.
  if (trade && order.state === 'unpaid') {
    Object.assign(order, { state: 'paid', payment_at: nowText(), fee: trade.image_fee, deduct_money: trade.image_fee });
    identPaid.tell(call.world, order);
  }
  return {
    id: order.id,
    order_jd: { order_num: order.order_num },
    category,
    appraisal_classify_online: { id: serial.id, name: serial.name, image_url: serial.image_url },
  };
});

answer(getImageIdentityMetalInfo, ({ order_num }, call) => {
  const given = findOrder(call, { order_num }).photos?.given;
  const { purse, price, fee, points, cards } = termsOf(call, identKinds.photos);
  // `appraisal` is the fee that applies to this user, while `price` and `member_price` show both
  // rates whoever asks.
  return {
    appraisal: fee,
    price: price.appraisal,
    member_price: price.member_price,
    card_num: 1,
    ident_card_num: cards,
    use_point: points,
    avail_point: purse.points,
    erp_ident_card_num: purse.erp_ident_card_num,
    trace_info: given?.trace_encryption_code ? { serial_string: given.trace_encryption_code } : null,
  };
});

answer(submitAuthenOrder, ({ order_num, pay_type, insured_amount = 0, insurance_pay_type }, call) => {
  // 0 means no guarantee and skips the test. Any other amount must be a whole number of fen from
  // 200000 to 30000000, that is 2,000 to 300,000 yuan, both ends included.
  if (insured_amount && !(Number.isInteger(insured_amount) && insured_amount >= 200000 && insured_amount <= 30000000)) {
    throw new Refusal(40925, '兜底金额不正确');
  }
  return payOrder(call, findOrder(call, { order_num }), pay_type, insured_amount, insurance_pay_type);
});

// The item itself, or a CCIC listing

const sentInAs = (type: number) => (type === identKinds.listing ? identKinds.listing : identKinds.item);

answer(getRealIdentityMetaInfo, ({ type }, call) => {
  const { purse, fee, points, cards } = termsOf(call, sentInAs(type));
  return { payment_paid: fee, card_num: 1, all_card_num: cards, payment_points: points, avail_point: purse.points };
});

answer(createRealIdentityOrder, (given, call) => {
  const brand = call.world.brands.find(({ id }) => id === given.b_id);
  const category = call.world.categories.find(({ id }) => id === given.category_id);
  if (!brand || !category) throw new Refusal(40421, '该品牌暂不支持鉴定');
  const { zj_c_id = 0, zj_b_id = 0 } = given;
  // The whole request, as JSON, is the origin: identical details lead back to the unpaid order,
  // and a change in any field makes another.
  const order = makeOrder(call, sentInAs(given.type), JSON.stringify(given), { brand, category, zj_c_id, zj_b_id });
  return { id: order.id, order_no: order.order_num };
});

// No guarantee is passed on, so `payOrder` uses its default of 0 and the amount is the fee or
// nothing.
answer(payForRealIdentityOrder, ({ id, pay_type }, call) => payOrder(call, findOrder(call, { id }), pay_type));

// Price estimates, which only cards pay

answer(getPriceEstimatePayInfo, (_, call) => ({
  card_num: 1,
  valuation_card_num: termsOf(call, identKinds.estimate).cards,
}));

// The way of paying is fixed here and not read from the request.
answer(payForPriceEstimateOrder, ({ order_num }, call) =>
  payOrder(call, findOrder(call, { order_num }), identPayTypes.card),
);
