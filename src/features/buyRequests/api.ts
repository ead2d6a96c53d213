/*
 * Binds each endpoint for buy requests to the types of its parameters and its reply, by way of
 * `get` and `post`. Screens call the resulting functions, and the tests also pass them around to
 * name the endpoint whose answer they prescribe.
 */
import type { CatalogueSeries } from '@/core/api';
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { BuyRequest, BuyRequestQuote, BuyRequestStyle, Fit, Offer, Poster, Wish } from './types';

export type Order = 'asc' | 'desc';

export const getCtcSeries = get<Paging & { brand_id: number }, Page<CatalogueSeries>>('api/v1/ctc/series/list');
export const getCtcFit = get<Paging & { category_id: number }, Page<Fit>>('api/v1/ctc/parts/list');

// Everybody's requests

/** `sort` "desc": the most wanted first; without it the newest. */
export const getSkuFind = get<Paging & { brand_id?: number; sort?: 'desc' }, Page<BuyRequestStyle>>(
  'api/v1/ctc/find/styles',
);
/**
 * Status 1 is `requestStatus.open`, and the type admits nothing else.
 */
export const getTodayFind = get<Paging & { status: 1 }, Page<BuyRequest>>('api/v1/ctc/find/today');
export const getFindPeoples = get<object, { list?: Poster[]; user_number_total?: number }>('api/v1/ctc/find/people');
export const getAllFind = get<
  Paging & { series_id: number; time_sort?: Order; price_sort?: Order; degree?: number },
  Page<BuyRequest>
>('api/v1/ctc/find/all');

// The own ones

export const findPublish = post<Wish & { purchase_validity_day: number }, null>('api/v1/ctc/find/publish');
/**
 * Without `status` the list is not limited to open requests; the ended ones alone cannot be asked
 * for.
 */
export const getFindList = get<Paging & { status?: 1 }, Page<BuyRequest>>('api/v1/ctc/find/list');
/**
 * `w_t_b_id` is the id of the buy request, here and in the calls for its quotes.
 */
export const getFindDetail = get<{ w_t_b_id: number }, BuyRequest>('api/v1/ctc/find/detail');
export const getFindDetailList = get<Paging & { w_t_b_id: number; quote_sort: Order }, Page<BuyRequestQuote>>(
  'api/v1/ctc/find/quotes',
);
/** Uses up one of the request's three lookups. */
export const getQuotePhone = post<{ w_t_b_id: number; quote_id: number }, { phone: string }>('api/v1/ctc/quote/phone');
/**
 * `q_id` is the id of the quote, which the phone lookup calls `quote_id`.
 */
export const evaluateQuote = post<{ q_id: number; score: number; comment: string }, null>('api/v1/ctc/quote/evaluate');
/**
 * Status 2 is `requestStatus.ended`; the literal type means that this call can end a request but
 * not reopen it.
 */
export const closeFind = post<{ id: number; status: 2 }, null>('api/v1/ctc/find/close');

// Quoting

export const getTodayCount = get<object, { count: number }>('api/v1/ctc/quote/today-count');
export const quotePublish = post<Offer, null>('api/v1/ctc/quote/publish');
/**
 * The whole offer is sent again, together with the id of the quote that it replaces.
 */
export const quoteEdit = post<Offer & { id: number }, null>('api/v1/ctc/quote/edit');
export const getQuoteList = get<Paging, Page<BuyRequestQuote>>('api/v1/ctc/quote/list');
