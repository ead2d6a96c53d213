/*
 * Opens the receiving account of a shop and moves bail in and out, for shops and for buyers. The
 * channel of a request decides whose bail account it touches. Paying in goes through a bill, while
 * a return takes the money out at once, stays under review for a while and ends as done or
 * refused, in which case the money comes back. `bailReturns` holds the state of each return under
 * the order number of its movement, and the list of records joins the two.
 */
import { areaList } from '@vant/area-data';
import { tradeStatus } from '@/core/codes/trade';
import {
  applyReturnBail,
  type BailReturn,
  buyerApplyReturn,
  checkReturn,
  confirmOpen,
  getAccountInfo,
  getBailRecord,
  getCardMsg,
  getOrcCard,
  handleDiscern,
  rechargeBail,
  tradingArea,
} from '@/features/merchant/api';
import { bailChange, bailChannels, returnStatus } from '@/features/merchant/codes';
import type { BailChannel } from '@/features/merchant/types';
import { answer, type Call, page, Refusal } from '../answer';
import { charge } from '../bills';
import { aMoment, later, now } from '../clock';
import { spendCode } from '../login';
import { amountIn, bail, buyerBail, type Movement, moveMoney, movementsOf } from '../money';
import { found } from '../records';
import { sellersShop } from '../shops';
import { findShop, ownerIdOf, userOf } from '../standing';
import { storedFile, storedFiles } from '../storage';
import { isBuyer, tradeOrders } from '../trade/records';
import { identityOf } from '../verification/records';
import { accountSettings, bankOf, bindCard, bounceOf, codeFor, ownCard } from '../wallet/records';
import { bailReturns, titles } from './records';

const owner = { ownerOnly: 'strictly' } as const;

/**
 * The shop's bail is under the id from `ownerIdOf`, the buyer's under that of the asker, so the
 * two never mix even when one person has both.
 */
const bailOf = (call: Call, channel: BailChannel) =>
  channel === bailChannels.shop ? bail(ownerIdOf(call)) : buyerBail(call.session.userId);

// `is_join` needs an opened account and a bond of at least `recharge_bond`; either alone gives 0.
// Without a shop the account counts as not opened.
answer(getAccountInfo, (_, call) => {
  const is_open_account = findShop(call)?.is_open_account ?? 0;
  const bond = amountIn(call.world, bailOf(call, 1));
  return { is_open_account, bond, is_join: Number(is_open_account === 1 && bond >= accountSettings.recharge_bond) };
});

// The receiving account

const placesOf = (list: Record<string, string>) => Object.entries(list).map(([code, name]) => ({ code, name }));

answer(tradingArea, () => {
  // The levels are joined by the leading digits of the six-digit codes: two for the province and
  // four for the city. So 330102 falls under 330100, and that under 330000.
  const cities = placesOf(areaList.city_list);
  const counties = placesOf(areaList.county_list);
  return placesOf(areaList.province_list).map((province) => ({
    ...province,
    children: cities
      .filter(({ code }) => code.startsWith(province.code.slice(0, 2)))
      .map((city) => ({ ...city, children: counties.filter(({ code }) => code.startsWith(city.code.slice(0, 4))) })),
  }));
});

function checkStored(...keys: string[]) {
  // The empty key needs its own test, because every string ends with the empty string and it would
  // pass as stored. One missing photo refuses the whole request.
  const isStored = (key: string) => key !== '' && storedFiles().some((name) => name.endsWith(key));
  if (!keys.every(isStored)) throw new Refusal(40400, '图片不存在，请重新上传');
}

/** Nothing is read here: every photo shows the asker's own card. */
answer(getCardMsg, ({ peopleObjectName, nationObjectName }, { world, session }) => {
  checkStored(peopleObjectName, nationObjectName);
  return { idcard: identityOf(world, session.userId).id_card, address: '浙江省杭州市上城区湖滨路28号' };
});
answer(getOrcCard, ({ image_src }, { world, session }) => {
  found(storedFile(image_src), '图片不存在，请重新上传');
  const { real_name, id_card } = identityOf(world, session.userId);
  return {
    data: {
      face: { data: { name: real_name, idNumber: id_card }, figure: [{ x: 420, y: 90, w: 200, h: 260 }] },
      back: { data: { validPeriod: '2019.05.20-长期', issueAuthority: '杭州市公安局上城分局' } },
    },
  };
});
answer(handleDiscern, ({ faceObjectName }) => checkStored(faceObjectName));

answer(
  confirmOpen,
  ({ primaryAccount, mobile, verifyCode, bankNo, signNo }, call) => {
    // The tests of shop, district and bank come before `spendCode`, so a mistake in the form does
    // not cost the user the code. The account is marked as opened last, once the card is bound.
    if (findShop(call)?.is_open_account) throw new Refusal(41910, '收款账户已开通');
    // `Object.hasOwn` keeps names that objects inherit, such as toString, from passing as a
    // district.
    if (!Object.hasOwn(areaList.county_list, signNo)) throw new Refusal(41911, '请选择行政区划');
    if (bankOf(primaryAccount).bankNo !== bankNo) throw new Refusal(41903, '开户银行与卡号不符');
    spendCode(codeFor.account(mobile), verifyCode);
    bindCard(call, primaryAccount, mobile, true);
    sellersShop(call).is_open_account = 1;
  },
  owner,
);

// The bail

answer(
  rechargeBail,
  ({ amount, pay_type, channel }, call) =>
    charge(call.world, {
      way: pay_type === 2 ? 'alipay' : 'wechat',
      order_no: `BJ${now()}`,
      title: titles.paid,
      amount,
      to: bailOf(call, channel),
      // Nothing is left to do on settling, since the bill names the account that receives the
      // money in `to`.
      settle: () => undefined,
    }),
  owner,
);

/**
 * A movement is recognised by its title alone, so the code that moves bail has to take its titles
 * from `titles`.
 */
const changeTypes = {
  [titles.paid]: bailChange.paid,
  [titles.bounced]: bailChange.bounced,
  [titles.returned]: bailChange.returned,
};

function recordOf({ world }: Call, { id, amount, title, created_at, order_no }: Movement) {
  // A title outside `changeTypes`, such as 订单超时未发货，赔付买家, is typed by the sign of its amount and
  // shown as the reason. For known titles the type says enough and the reason is left out.
  const known = changeTypes[title];
  const change_type = known ?? (amount > 0 ? bailChange.added : bailChange.deducted);
  const change_reason = known ? undefined : title;
  return { id, change: amount, change_type, change_reason, created_at, order: bailReturns(world).get(order_no) };
}

const recordsOf = (call: Call, channel: BailChannel) =>
  movementsOf(call.world, bailOf(call, channel)).map((movement) => recordOf(call, movement));

answer(getBailRecord, ({ channel, ...paging }, call) => page(recordsOf(call, channel), paging));

/**
 * Throws if the bail can't be returned now and otherwise answers nothing, so it serves both as the
 * client's question beforehand and as the guard in `giveBack`.
 */
function checkReturnable(call: Call, channel: BailChannel) {
  // A rush order that the asker has yet to pay holds the buyer's bail; the shop's bail is not tied
  // to it.
  const isPledged = tradeOrders(call.world).some(
    (order) => order.rush_bail && order.status === tradeStatus.unpaid && isBuyer(call, order),
  );
  if (channel === bailChannels.buyer && isPledged) {
    throw new Refusal(41913, '您有未付款的抢购订单，付款或取消后才能退回保证金');
  }
  // Each bail account can have one return under review at a time. Returns that are done or refused
  // don't block a new one.
  if (recordsOf(call, channel).some(({ order }) => order?.order_status === returnStatus.underReview)) {
    throw new Refusal(41912, '已有退回申请正在审核，请耐心等待');
  }
}

function giveBack(call: Call, channel: BailChannel, { amount, verifyCode, bank_card }: BailReturn) {
  const { world, session } = call;
  const account = bailOf(call, channel);
  // Checked again although the client can ask through `checkReturn` first, as an order or another
  // return may have come in between. It also comes before the code is spent.
  checkReturnable(call, channel);
  spendCode(codeFor.bail(userOf(world, session.userId).phone), verifyCode);
  // Numbers follow the size of the map: with the sample BZ1 in it the next is BZ2. Entries must
  // therefore be replaced and never deleted, or a number would come up twice.
  const order_no = `BZ${bailReturns(world).size + 1}`;
  // The money leaves before the review, so the amount under review no longer counts as bail.
  moveMoney(world, { from: account, amount, title: titles.returned, order_no });
  bailReturns(world).set(order_no, { order_status: returnStatus.underReview, order_type: 1 });
  later(2 * aMoment, () => {
    const fail_reason = bounceOf(bank_card);
    // Overwrites the entry under the same number, so the existing record of the return shows the
    // outcome.
    bailReturns(world).set(order_no, {
      order_status: fail_reason ? returnStatus.refused : returnStatus.done,
      order_type: 1,
      fail_reason,
    });
    // Only a refusal moves money again. This movement is given no return number, since the outcome
    // already stands with the return itself.
    if (fail_reason) moveMoney(world, { to: account, amount, title: titles.bounced });
  });
}

// Without a channel the question is about the shop's bail.
answer(checkReturn, ({ channel = bailChannels.shop }, call) => checkReturnable(call, channel), owner);
answer(
  applyReturnBail,
  (wish, call) => {
    ownCard(call, wish.bank_card);
    giveBack(call, bailChannels.shop, wish);
  },
  owner,
);
answer(buyerApplyReturn, (wish, call) => giveBack(call, bailChannels.buyer, wish), owner);
