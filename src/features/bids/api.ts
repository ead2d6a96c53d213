/*
 * Declares the calls for bidding, in which a seller puts an item up and merchants name their
 * prices. Both sides identify a bidding by its `order_no`, and the seller, the merchant and the
 * recent cases each have their own list and detail, all details sharing the type `BidOrder`.
 * Prices are sent in hundredths of a yuan, so 1,000 yuan goes out as 100000.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { FilterValue } from '@/erp/common/filter/types';
import type { BidApplication, BidCase, BidItem, BidOrder } from './types';

type Numbered = { order_no: string };
/**
 * `Partial` covers the number and the filters but not the paging, so a list can be asked for with
 * no filter at all.
 */
export type BidQuery = Paging &
  Partial<Numbered & Record<'lock_start_time' | 'lock_end_time' | 'category_id' | 'brand_id', FilterValue>>;

export const recentBidCaseList = get<Paging & { page_time?: number }, Page<BidCase>>('api/v1/bidding/recent-cases');
export const getBidCaseDetail = get<Numbered, BidOrder>('api/v1/bidding/case-detail');

// The seller's side

/** The same `form_token` makes no second order. */
export const createBidOrder = post<
  BidItem & { category_configure_id: number; brand_id: number; form_token: string },
  Numbered
>('api/v1/bidding/create-order');
export const getBidOrderList = get<BidQuery & { status?: number }, Page<BidOrder>>('api/v1/bidding/order-list');
export const getBidOrderDetail = get<Numbered, BidOrder>('api/v1/bidding/order-detail');
/**
 * Cancelling leaves the seller no merchant to contact, whereas completing opens the contacts.
 * Neither returns the changed order, so a screen has to read the detail again.
 */
export const cancelBidOrder = post<Numbered, null>('api/v1/bidding/cancel-order');
export const completeBidOrder = post<Numbered, null>('api/v1/bidding/complete-order');

// The merchant's side

export const getBidPriceList = get<BidQuery & { bid_status: number }, Page<BidOrder>>('api/v1/bidding/price-list');
export const getBidPriceDetail = get<Numbered, BidOrder>('api/v1/bidding/price-detail');
/** Without a price the merchant passes. */
export const bidPrice = post<Numbered & { bid_price?: number; max_bid_price?: number; remark?: string }, null>(
  'api/v1/bidding/bid-price',
);

export const bidJoinDetail = get<object, BidApplication>('api/v1/bidding/apply-bidding-service-shop-detail');
export const bidMerchantJoin = post<{ category_ids: number[]; shop_phone: string; shop_wechat_code: string }, null>(
  'api/v1/bidding/apply-bidding-service-shop',
);
