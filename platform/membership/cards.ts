/*
 * Sells cards and reports how many a user has left, both as packages and as single cards by type.
 * The two order handlers check the wish and place an order whose `settle` holds the change to the
 * purse; nothing is added to the purse until the bill settles. A package goes on to payment in the
 * request that creates it, while single cards need a second request, `payForAddCard`, with the
 * order number. Balances are read from the same purse that `settle` raises.
 */
import {
  cardPriceQuery,
  createAddCardNumOrder,
  createSaleIdenCardOrder,
  getCardsNumber,
  getIdenCardDistributorOrderList,
  getMyCardWithExpiredate,
  getSaleIdenCardList,
  payForAddCard,
} from '@/features/membership/api';
import type { CardRow, SaleIdenCard } from '@/features/membership/types';
import { answer, page, Refusal } from '../answer';
import { daysAgo } from '../clock';
import { pictureUrl } from '../pictures';
import { byId, found } from '../records';
import { extendMembership, standingOf, userOf } from '../standing';
import { identCardsIn, purseOf } from '../world/purses';
import { payOrder, placeOrder } from './orders';

const owner = { ownerOnly: 'strictly' } as const;

/**
 * The position in the list gives the id that buyers send, so new packages belong at the end. The
 * defaults stand before the spread, so a package's own fields win: the third gets type 2 and 90
 * member days, the others type 1 and 0 days.
 */
const packages = [
  { name: '鉴定卡体验装', ident_card_count: 5, price: 9900, original_price: 0 },
  {
    name: '鉴定卡超值装',
    ident_card_count: 20,
    price: 35_800,
    original_price: 59_800,
    gifts: [{ name: '鉴定放大镜' }],
  },
  {
    name: '开店首选 · 鉴定卡加会员季卡',
    ident_card_count: 50,
    price: 88_800,
    original_price: 159_300,
    member_days: 90,
  },
  { name: '会员专享囤货装', ident_card_count: 100, price: 149_900, original_price: 299_000, purchase_limit: 2 },
].map(
  (fields, index): SaleIdenCard => ({
    id: index + 1,
    image_url: pictureUrl(`cards/${fields.ident_card_count}.jpg`),
    type: fields.member_days ? 2 : 1,
    member_days: 0,
    purchase_limit: 1,
    ...fields,
  }),
);

/**
 * `kept` names the field of the purse that a purchase of this type raises. The literal types from
 * `as const` are what lets it index the purse below.
 */
const kinds = [
  { type: 1, name: '图片鉴定卡', price: 2500, kept: 'ident_card_num' },
  { type: 2, name: '实物鉴定卡', price: 17_900, kept: 'all_card_num' },
  { type: 3, name: '中检挂牌卡', price: 26_900, kept: 'listing_card_num' },
] as const;

/**
 * Takes whole numbers from 1 to 9999; 0, 2.5 and 10000 are refused. It has to run before an amount
 * is worked out from the count.
 */
function checkCount(count: number) {
  if (!Number.isInteger(count) || count < 1 || count > 9999) throw new Refusal(41923, '购买数量不正确');
}

answer(getSaleIdenCardList, (paging) => page(packages, paging));

answer(
  createSaleIdenCardOrder,
  ({ ident_card_sale_id, quantity, pay_type }, call) => {
    const { world, session } = call;
    const goods = byId(packages, ident_card_sale_id, '商品已下架');
    checkCount(quantity);
    // A `purchase_limit` of 2 means members only, not two pieces at most; the default of 1 is open
    // to everybody.
    if (goods.purchase_limit === 2 && !standingOf(world, session.userId).is_member) {
      throw new Refusal(41924, '该商品仅支持会员下单，请先开通会员');
    }
    const { order_num } = placeOrder(call, 'TG', {
      title: goods.name,
      amount: goods.price * quantity,
      // Both gains scale with the quantity: two of the third package add 100 cards and 180 member
      // days.
      settle() {
        purseOf(world.purses, session.userId).ident_card_num += goods.ident_card_count * quantity;
        if (goods.member_days) extendMembership(world, session.userId, goods.member_days * quantity);
      },
    });
    // The client gets the answer of the payment here, not the order itself.
    return payOrder({ order_num, pay_type }, call);
  },
  owner,
);

answer(getCardsNumber, (_, { world, session }) => {
  const purse = purseOf(world.purses, session.userId);
  return { ident_cards: identCardsIn(purse), valuation_cards: purse.valuation_card_num };
});

// The type numbers are those of this list and differ from `kinds`: `all_card_num` is type 4 here
// and type 2 there. Rows with a count of 0 are dropped at the end, so an empty purse gives an
// empty list.
answer(getMyCardWithExpiredate, (_, { world, session }) => {
  const purse = purseOf(world.purses, session.userId);
  const left = (type: number, count: number): CardRow => ({ type, count, is_use: 0, time_type: 2 });
  // Sample rows, shown to user 1 alone. A negative argument to `daysAgo` gives a date ahead, so
  // the first row ends in 40 days and the second ended 30 days ago.
  const past = [
    { type: 1, count: 38, is_use: 1, time_type: 1, end_at: daysAgo(-40) },
    { type: 3, count: 1, is_use: 2, time_type: 1, end_at: daysAgo(30) },
  ];
  return [
    left(1, purse.ident_card_num),
    left(4, purse.all_card_num),
    left(3, purse.listing_card_num),
    left(5, purse.erp_ident_card_num),
    ...(session.userId === 1 ? past : []),
  ].filter(({ count }) => count > 0);
});

answer(cardPriceQuery, () => kinds.map(({ type, price }) => ({ type, price })));

answer(
  createAddCardNumOrder,
  ({ cards_type, cards_num }, call) => {
    const { name, price, kept } = found(
      kinds.find(({ type }) => type === cards_type),
      '该鉴定卡暂不支持购买',
    );
    checkCount(cards_num);
    const { id, order_num } = placeOrder(call, 'JK', {
      title: `${name} × ${cards_num}`,
      amount: price * cards_num,
      // For three cards of type 2 the bill is 53,700 and `all_card_num` rises by 3.
      settle() {
        purseOf(call.world.purses, call.session.userId)[kept] += cards_num;
      },
    });
    return { id, order_num };
  },
  owner,
);
answer(payForAddCard, payOrder, owner);

answer(getIdenCardDistributorOrderList, (paging, { world, session }) => {
  // User 1 sees packages 2 and 3, sold to users 7 and 8 and dated 3 and 11 days ago; everybody
  // else gets an empty page.
  const rows = (session.userId === 1 ? packages.slice(1, 3) : []).map((goods, index) => {
    const { nickname, phone } = userOf(world, 7 + index);
    const buyer = { customer_name: nickname, customer_phone: phone };
    return {
      id: index + 1,
      order_goods: goods,
      quantity: 1,
      pay_amount: goods.price,
      ...buyer,
      created_at: daysAgo(3 + 8 * index),
    };
  });
  return page(rows, paging);
});
