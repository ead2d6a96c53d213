import {
  type BidQuery,
  bidJoinDetail,
  bidMerchantJoin,
  bidPrice,
  cancelBidOrder,
  completeBidOrder,
  createBidOrder,
  getBidCaseDetail,
  getBidOrderDetail,
  getBidOrderList,
  getBidPriceDetail,
  getBidPriceList,
  recentBidCaseList,
} from '@/features/bids/api';
import { admission, bidStatus, quoteLists } from '@/features/bids/codes';
import type { BidOrder } from '@/features/bids/types';
import { answer, type Call, page, Refusal } from '../answer';
import { aMoment, daysAgo, later, nowText } from '../clock';
import { brandOf } from '../estimates/catalogue';
import { platformItems } from '../inbound/records';
import { byId, found, hasWord, nextId } from '../records';
import { findShop, shopOf, standingOf } from '../standing';
import type { World } from '../world';
import { applications, bidOrders, offerOf, orderNumber, type StoredBidOrder } from './records';

/** The newest first; those whose time is up are completed. */
function ordersNow(world: World) {
  for (const order of bidOrders(world))
    if (order.status === bidStatus.open && order.end_time <= nowText()) order.status = bidStatus.completed;
  return [...bidOrders(world)].reverse();
}

const ownOrders = ({ world, session }: Call) => ordersNow(world).filter(({ user_id }) => user_id === session.userId);
const among = (orders: StoredBidOrder[], number: string) =>
  found(
    orders.find(({ order_no }) => order_no === number),
    '订单不存在',
  );

/** Only the seller of a completed order learns how to reach the best three. */
function shown({ world, session }: Call, { bids, user_id, form_token: _, ...order }: StoredBidOrder): BidOrder {
  const isSeller = user_id === session.userId;
  const ranked = bids.filter(({ bid_price }) => bid_price).sort((one, other) => other.bid_price - one.bid_price);
  return {
    ...order,
    bidding_records: ranked.map(({ shop_id, remark, ...prices }, place) => {
      const { shop_name = '', shop_phone, shop_wechat_code } = world.shops.find(({ id }) => id === shop_id) ?? {};
      return {
        ...prices,
        shop_name,
        is_current_user: shop_id === session.shopId,
        ...(isSeller && order.status === bidStatus.completed && place < 3 && { shop_phone, shop_wechat_code, remark }),
      };
    }),
  };
}

function listed(call: Call, orders: StoredBidOrder[], query: BidQuery) {
  const { order_no, category_id, brand_id, lock_start_time: first, lock_end_time: last } = query;
  const rows = orders.filter(
    (order) =>
      hasWord(order_no, order.order_no) &&
      (!category_id || order.category_id === category_id) &&
      (!brand_id || order.brand_id === brand_id) &&
      (!first || order.created_at >= String(first)) &&
      (!last || order.created_at.slice(0, 10) <= String(last)),
  );
  return page(
    rows.map((order) => shown(call, order)),
    query,
  );
}

const cases = (world: World) => ordersNow(world).filter(({ status }) => status !== bidStatus.closed);

answer(recentBidCaseList, ({ page_time = Number.POSITIVE_INFINITY, ...paging }, call) =>
  page(
    cases(call.world)
      .filter(({ id }) => id < page_time)
      .map((order) => {
        const { id, order_no, category_name, brand_name, photos, bidding_records = [] } = shown(call, order);
        return {
          order_no,
          category_name,
          brand_name,
          front_pic: photos?.[0]?.image,
          now_max_record: bidding_records[0],
          records_count: bidding_records.length,
          page_time: id,
        };
      }),
    paging,
  ),
);

answer(getBidCaseDetail, ({ order_no }, call) => shown(call, among(cases(call.world), order_no)));

// The seller's side

answer(
  createBidOrder,
  ({ category_configure_id: _, ...given }, call) => {
    const { world, session } = call;
    const known = ownOrders(call).find(({ form_token }) => form_token === given.form_token);
    if (known) return { order_no: known.order_no };
    const { is_member, is_merchant, is_student, is_franchisees } = standingOf(world, session.userId);
    if (!(is_member || is_merchant || is_student || is_franchisees)) throw new Refusal(40340, '请先完成认证或开通会员');
    const brand = found(brandOf(world, given.brand_id), '品牌不存在');
    const category = byId(world.categories, given.category_id, '品类不存在');
    const id = nextId(bidOrders(world));
    const order: StoredBidOrder = {
      ...given,
      id,
      user_id: session.userId,
      order_no: orderNumber(id, nowText()),
      status: bidStatus.open,
      created_at: nowText(),
      end_time: daysAgo(-1),
      category_name: category.name,
      brand_name: brand.name,
      brand_logo: brand.logo,
      bids: [],
    };
    bidOrders(world).push(order);
    const price = platformItems(world).find((style) => style.id === given.ai_data?.id)?.official_price ?? 1_000_000;
    // The sample dealer's shop, 104, bids by hand.
    for (const [turn, shop_id] of [103, 107].filter((shop) => shop !== session.shopId).entries()) {
      later(aMoment * (turn + 1), () => {
        if (order.status === bidStatus.open && !order.bids.some((bid) => bid.shop_id === shop_id))
          order.bids.push(offerOf(shop_id, price, order.degree));
      });
    }
    return { order_no: order.order_no };
  },
  { ownerOnly: 'strictly' },
);

answer(getBidOrderList, (query, call) =>
  listed(
    call,
    ownOrders(call).filter(({ status }) => !query.status || status === query.status),
    query,
  ),
);
answer(getBidOrderDetail, ({ order_no }, call) => shown(call, among(ownOrders(call), order_no)));

for (const [endpoint, status] of [
  [completeBidOrder, bidStatus.completed],
  [cancelBidOrder, bidStatus.closed],
] as const) {
  answer(endpoint, ({ order_no }, call) => {
    const order = among(ownOrders(call), order_no);
    if (order.status !== bidStatus.open && order.status !== status) throw new Refusal(40940, '竞价已结束');
    order.status = status;
    return null;
  });
}

// The merchant's side

const applicationOf = (call: Call) =>
  applications(call.world).get(findShop(call)?.id ?? 0) ?? { audit_status: admission.notAsked };

const offeredTo = (call: Call) =>
  applicationOf(call).audit_status === admission.admitted
    ? ordersNow(call.world).filter(({ user_id }) => user_id !== shopOf(call).user_id)
    : [];

answer(getBidPriceList, (query, call) => {
  const orders = offeredTo(call).filter(({ status, bids }) => {
    const own = bids.find(({ shop_id }) => shop_id === call.session.shopId);
    return query.bid_status === quoteLists.toQuote ? status === bidStatus.open && !own : own?.bid_price;
  });
  return listed(call, orders, query);
});

answer(getBidPriceDetail, ({ order_no }, call) => shown(call, among(offeredTo(call), order_no)));

answer(bidPrice, ({ order_no, bid_price = 0, max_bid_price = 0, remark = '' }, call) => {
  const order = among(offeredTo(call), order_no);
  if (order.status !== bidStatus.open) throw new Refusal(40940, '竞价已结束');
  if (![bid_price, max_bid_price].every((fen) => Number.isInteger(fen) && fen >= 0))
    throw new Refusal(40041, '出价金额不正确');
  const shop_id = shopOf(call).id;
  order.bids = [...order.bids.filter((bid) => bid.shop_id !== shop_id), { shop_id, bid_price, max_bid_price, remark }];
  return null;
});

answer(bidJoinDetail, (_, call) => applicationOf(call));

answer(bidMerchantJoin, ({ category_ids, ...contact }, call) => {
  if (applicationOf(call).audit_status === admission.admitted) throw new Refusal(40941, '您已入驻');
  const shop_category_list = call.world.categories
    .filter(({ id }) => category_ids.includes(id))
    .map(({ id, name }) => ({ id, name }));
  const application = { audit_status: admission.underReview, shop_category_list, ...contact };
  applications(call.world).set(shopOf(call).id, application);
  later(aMoment * 4, () => Object.assign(application, { audit_status: admission.admitted }));
  return null;
});
