/*
 * Answers the calls about requests to buy: posting them, browsing everybody's, quoting on them,
 * and looking up a quoter's phone number. Requests live in the world's records with their quotes
 * inside, and handlers change those objects in place. Reads go through requestsNow, which first
 * ends what has expired, so the views built on it agree on what is open. Own requests and running
 * requests are separate views, and looking an id up in the right one doubles as the check of who
 * may act and when. Stored rows are reshaped before they are shown.
 */
import { orderBy, uniq } from 'es-toolkit';
import {
  closeFind,
  evaluateQuote,
  findPublish,
  getAllFind,
  getCtcFit,
  getCtcSeries,
  getFindDetail,
  getFindDetailList,
  getFindList,
  getFindPeoples,
  getQuoteList,
  getQuotePhone,
  getSkuFind,
  getTodayCount,
  getTodayFind,
  quoteEdit,
  quotePublish,
} from '@/features/buyRequests/api';
import { requestStatus } from '@/features/buyRequests/codes';
import type { BuyRequest, BuyRequestQuote, Offer, Poster } from '@/features/buyRequests/types';
import { answer, type Call, page, Refusal } from '../answer';
import { aMoment, daysAgo, later, nowText } from '../clock';
import { byId, found, nextId } from '../records';
import { standingOf, userOf } from '../standing';
import type { World } from '../world';
import { buyRequests, fits, quoteBy, type StoredQuote, type StoredRequest } from './records';

/** The newest first; those whose time is up have ended. */
function requestsNow(world: World) {
  // Expiry has no timer; it is written into the stored request whenever the requests are read. The
  // comparison is between texts, so it needs a time format that sorts in order of time.
  for (const request of buyRequests(world))
    if (request.purchase_validity_time <= nowText()) request.status = requestStatus.ended;
  // Copied first, as reverse works in place and would otherwise flip the stored order at every
  // read.
  return [...buyRequests(world)].reverse();
}
const running = (world: World) => requestsNow(world).filter(({ status }) => status === requestStatus.open);
const ownRequests = ({ world, session }: Call) =>
  requestsNow(world).filter(({ user_id }) => user_id === session.userId);
/**
 * Searching only the caller's own requests makes somebody else's id fail just like an unknown one.
 */
const ownRequest = (call: Call, id: number) => byId(ownRequests(call), id, '求购不存在');
const lookupsOf = ({ quotes }: StoredRequest) => quotes.filter(({ is_see }) => is_see).length;
/**
 * Whole ids are compared, so '1,12' gives the parts 1 and 12 but not 2. The names come in the
 * order of fits, not in that of the list.
 */
const partNames = (parts: string | number = '') =>
  fits.filter(({ id }) => String(parts).split(',').includes(String(id))).map(({ parts_name }) => parts_name);

function posterOf(world: World, user_id: number): Poster {
  const { nickname, avatar } = userOf(world, user_id);
  const shop = world.shops.find((one) => one.user_id === user_id);
  return {
    user_id,
    avatar,
    user_name: nickname,
    shop_name: shop?.shop_name,
    show_name: shop?.shop_name,
    shop_image: shop?.new_avatar,
  };
}

function shownRequest({ world, session }: Call, stored: StoredRequest): BuyRequest {
  const { quotes, ...request } = stored;
  return {
    ...request,
    ...posterOf(world, request.user_id),
    brand_name: world.brands.find(({ id }) => id === request.brand_id)?.chinese_brand_name ?? '',
    series_name: world.series.find(({ id }) => id === request.series_id)?.name ?? '',
    parts_arr: partNames(request.parts),
    quote: { quote_num: quotes.length, list: quotes.map(({ user_id }) => posterOf(world, user_id)) },
    is_quote: Number(quotes.some(({ user_id }) => user_id === session.userId)),
    query_num: lookupsOf(stored),
  };
}

/**
 * The rating itself is held back and only the fact that there is one is shown. The phone number
 * stays blank until the poster has looked it up.
 */
const shownQuote = (world: World, { rating, ...quote }: StoredQuote): BuyRequestQuote => ({
  ...quote,
  ...posterOf(world, quote.user_id),
  parts_arr: partNames(quote.parts),
  is_evaluate: Number(Boolean(rating)),
  user_phone: quote.is_see ? userOf(world, quote.user_id).phone : '',
});

function checkPrice(fen: number) {
  if (!Number.isInteger(fen) || fen <= 0) throw new Refusal(40050, '价格不正确');
}

// A style's second name is its series', which wouldn't tell one from another here.
answer(getCtcSeries, ({ brand_id, ...paging }, { world }) =>
  page(
    world.series.filter((one) => one.brand_id === brand_id && one.pid).map((one) => ({ ...one, other_name: '' })),
    paging,
  ),
);
answer(getCtcFit, (paging) => page(fits, paging));

// Everybody's requests

answer(getSkuFind, ({ brand_id, sort, ...paging }, { world }) => {
  // Ended requests are kept here because the cumulative count includes them: a style with 5
  // requests, 2 of them open, shows 2 and 5. Without a sort, the style requested last comes first.
  const all = requestsNow(world).filter((request) => !brand_id || request.brand_id === brand_id);
  const styles = uniq(all.map(({ series_id }) => series_id)).map((series_id) => {
    const requests = all.filter((request) => request.series_id === series_id);
    const { name = '', series = '', brand_id: maker } = world.series.find(({ id }) => id === series_id) ?? {};
    const brand = { name: world.brands.find(({ id }) => id === maker)?.chinese_brand_name ?? '' };
    return {
      series_id,
      series_count: requests.filter(({ status }) => status === requestStatus.open).length,
      cumulative_series_count: requests.length,
      series: { name, series, brand },
    };
  });
  return page(sort ? orderBy(styles, ['cumulative_series_count'], ['desc']) : styles, paging);
});

answer(getTodayFind, (paging, call) =>
  page(
    running(call.world)
      .filter(({ created_at }) => created_at > daysAgo(1))
      .map((request) => shownRequest(call, request)),
    paging,
  ),
);

answer(getFindPeoples, (_, { world }) => {
  const list = uniq(running(world).map(({ user_id }) => user_id)).map((id) => posterOf(world, id));
  return { list, user_number_total: list.length };
});

answer(getAllFind, ({ series_id, degree, time_sort, price_sort = 'desc', ...paging }, call) => {
  const rows = running(call.world).filter(
    (request) => request.series_id === series_id && (!degree || request.degree === degree),
  );
  // A time_sort takes precedence and orders by id; otherwise the expected price decides, highest
  // first unless price_sort says otherwise.
  return page(
    orderBy(rows, [time_sort ? 'id' : 'expected_price'], [time_sort ?? price_sort]).map((request) =>
      shownRequest(call, request),
    ),
    paging,
  );
});

// The own ones

answer(findPublish, ({ purchase_validity_day, ...wish }, call) => {
  const { world, session } = call;
  checkPrice(wish.expected_price);
  const { is_member, is_inside } = standingOf(world, session.userId);
  // Expired requests have been ended by this read, so they no longer take up a place. Members may
  // have 10 open and others 4, so a fifth is refused; is_inside lifts the limit.
  const count = ownRequests(call).filter(({ status }) => status === requestStatus.open).length;
  if (!is_inside && count >= (is_member ? 10 : 4)) throw new Refusal(40950, '求购展位已满，请先结束其他求购');
  const request: StoredRequest = {
    ...wish,
    id: nextId(buyRequests(world)),
    user_id: session.userId,
    status: requestStatus.open,
    created_at: nowText(),
    purchase_validity_time: daysAgo(-purchase_validity_day),
    quotes: [],
  };
  buyRequests(world).push(request);
  const peer = session.userId === 7 ? 8 : 7;
  // A simulated peer, user 7 or, if 7 is the poster, user 8, quotes a moment later. Both
  // conditions are tested only then, since the request may have been closed or that user may have
  // quoted in the meantime.
  later(aMoment, () => {
    if (request.status === requestStatus.open && !request.quotes.some(({ user_id }) => user_id === peer))
      request.quotes.push(quoteBy(peer, request, nowText()));
  });
  return null;
});

answer(getFindList, ({ status, ...paging }, call) =>
  page(
    ownRequests(call)
      .filter((request) => !status || request.status === status)
      .map((request) => shownRequest(call, request)),
    paging,
  ),
);
answer(getFindDetail, ({ w_t_b_id }, call) => shownRequest(call, ownRequest(call, w_t_b_id)));
answer(getFindDetailList, ({ w_t_b_id, quote_sort, ...paging }, call) =>
  page(
    orderBy(ownRequest(call, w_t_b_id).quotes, ['quote_price'], [quote_sort]).map((quote) =>
      shownQuote(call.world, quote),
    ),
    paging,
  ),
);

answer(getQuotePhone, ({ w_t_b_id, quote_id }, call) => {
  const request = ownRequest(call, w_t_b_id);
  const quote = byId(request.quotes, quote_id, '报价不存在');
  // Three different quotes may be looked up per request, and a fourth is refused. One already seen
  // can be read again without using up a lookup. Every successful lookup also ends the request, so
  // no new quotes can come in.
  if (!quote.is_see && lookupsOf(request) >= 3) throw new Refusal(40951, '查询次数已用完');
  quote.is_see = 1;
  request.status = requestStatus.ended;
  return { phone: userOf(call.world, quote.user_id).phone };
});

// The call names no request, so the quote is sought in all of the caller's requests, which needs
// quote ids that are unique across them. Rating again replaces the earlier rating.
answer(evaluateQuote, ({ q_id, ...rating }, call) => {
  byId(
    ownRequests(call).flatMap(({ quotes }) => quotes),
    q_id,
    '报价不存在',
  ).rating = rating;
  return null;
});

answer(closeFind, ({ id }, call) => {
  ownRequest(call, id).status = requestStatus.ended;
  return null;
});

// Quoting

function quotable({ world, session }: Call, { w_t_b_id, quote_price }: Offer) {
  // The price is checked before the request is looked up, so a bad price is reported even for an
  // ended request. own is undefined for someone who hasn't quoted yet: publishing requires that,
  // editing refuses it.
  checkPrice(quote_price);
  const request = byId(running(world), w_t_b_id, '该求购已结束');
  if (request.user_id === session.userId) throw new Refusal(40952, '不能给自己的求购报价');
  return { request, own: request.quotes.find(({ user_id }) => user_id === session.userId) };
}

const ownQuotes = (call: Call) =>
  orderBy(
    requestsNow(call.world).flatMap((request) =>
      request.quotes
        .filter(({ user_id }) => user_id === call.session.userId)
        .map((quote) => ({ ...shownQuote(call.world, quote), want_to_buy: shownRequest(call, request) })),
    ),
    ['created_at'],
    ['desc'],
  );

answer(quotePublish, (offer, call) => {
  const { request, own } = quotable(call, offer);
  if (own) throw new Refusal(40953, '您已报过价');
  request.quotes.push({ ...quoteBy(call.session.userId, request, nowText()), parts: '', ...offer });
  return null;
});

answer(quoteEdit, ({ id: _, ...offer }, call) => {
  // The quote is found by request and user, so the given id is set aside and can't overwrite the
  // stored one. Parts left out of the offer are cleared, not kept.
  Object.assign(found(quotable(call, offer).own, '报价不存在'), { parts: '' }, offer);
  return null;
});

answer(getQuoteList, (paging, call) => page(ownQuotes(call), paging));
answer(getTodayCount, (_, call) => ({
  count: ownQuotes(call).filter(({ created_at }) => created_at.startsWith(nowText().slice(0, 10))).length,
}));
