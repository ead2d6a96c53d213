import { categoryIds } from '@/core/codes/categories';
import { admission, bidStatus } from '@/features/bids/codes';
import type { BidApplication, BidOrder } from '@/features/bids/types';
import { daysAgo } from '../clock';
import { slotsOf } from '../estimates/catalogue';
import { platformItems, worth } from '../inbound/records';
import { found, records } from '../records';
import type { World } from '../world';

/** What a shop has answered to an order; without a price it has passed. */
export interface Bid {
  shop_id: number;
  bid_price: number;
  max_bid_price: number;
  remark: string;
}

export interface StoredBidOrder extends Omit<BidOrder, 'bidding_records'> {
  user_id: number;
  brand_id: number;
  end_time: string;
  form_token?: string;
  bids: Bid[];
}

export const orderNumber = (id: number, created_at: string) => `JJ${created_at.replace(/\D/g, '').slice(0, 8)}${id}`;

/** What a sample shop offers for a style; every second one names a range. */
export function offerOf(shop_id: number, official_price: number, degree: number): Bid {
  const bid_price = worth(official_price, degree, 0.68 + (shop_id % 7) * 0.03) || 50_000;
  return {
    shop_id,
    bid_price,
    max_bid_price: shop_id % 2 ? 0 : Math.round((bid_price * 1.1) / 10_000) * 10_000,
    remark: '以实物为准，可上门看货',
  };
}

/** The sample orders, the oldest first. */
const rows = {
  closed: [1, bidStatus.closed, 9, []],
  old: [7, bidStatus.completed, 6, [101, 102, 104]],
  completed: [1, bidStatus.completed, 3, [102, 103, 104, 105, 106, 107]],
  quoted: [8, bidStatus.open, 0.3, [101, 103]],
  bidding: [1, bidStatus.open, 0.2, [102, 104]],
  toQuote: [6, bidStatus.open, 0.1, [103, 104]],
  fresh: [5, bidStatus.open, 0.05, []],
} satisfies Record<string, [user_id: number, status: number, days: number, shops: number[]]>;

export const bidOrders = records((world): StoredBidOrder[] =>
  Object.values<[number, number, number, number[]]>(rows).flatMap(([user_id, status, days, shops], place) => {
    const style = platformItems(world).filter(
      ({ category_id }) => category_id === (place % 3 ? categoryIds.bags : categoryIds.watches),
    )[place * 2 + 1];
    if (!style) return [];
    const id = 7001 + place;
    return {
      id,
      user_id,
      status,
      order_no: orderNumber(id, daysAgo(days)),
      created_at: daysAgo(days),
      end_time: daysAgo(days - 1),
      category_id: style.category_id,
      category_name: style.category?.name ?? '',
      brand_id: style.brand_id,
      brand_name: style.brand.name,
      brand_logo: style.brand.logo,
      degree: 980,
      material_classification_name: style.material.name,
      color_classification_name: style.color_classification.name,
      year_code_name: '2022',
      watch_dial_diameter: style.width,
      accessories_name: '盒子、票据',
      remark: '自用，保养得当',
      photos: slotsOf(style.category_id, style.media.official_positive_images),
      other_pic: '',
      ai_data: { id: style.id, title: style.title },
      bids: shops.map((shop_id) => offerOf(shop_id, style.official_price, 980)),
    };
  }),
);

export const sampleBid = (world: World, state: keyof typeof rows) =>
  found(bidOrders(world)[Object.keys(rows).indexOf(state)], '订单不存在');

/** The applications to bid, by shop. */
export const applications = records(
  () => new Map<number, BidApplication>([101, 102, 103, 104].map((id) => [id, { audit_status: admission.admitted }])),
);
