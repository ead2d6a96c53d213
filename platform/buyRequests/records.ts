/*
 * Seeds a world with sample buy requests and the quotes on them. Each short row gives an author, a
 * place among the platform's items, an age and a validity in days, and the accounts that quote.
 * The item at that place supplies brand, material, image and price, and quoteBy then derives the
 * quotes from the finished request. Times are counted back through daysAgo, so the samples carry
 * no fixed dates.
 */
import { requestStatus } from '@/features/buyRequests/codes';
import type { Offer, Wish } from '@/features/buyRequests/types';
import { daysAgo } from '../clock';
import { platformItems, worth } from '../inbound/records';
import { records } from '../records';
import { accessoriesOf } from '../world/goods';

export interface StoredQuote extends Offer {
  id: number;
  user_id: number;
  created_at: string;
  is_see: number;
  rating?: { score: number; comment: string };
}

export interface StoredRequest extends Wish {
  id: number;
  user_id: number;
  status: number;
  created_at: string;
  /**
   * Age minus validity, in days ago: a request 40 days old that lasts 7 ran out 33 days ago, while
   * one 5 days old that lasts 30 gives -25, a moment still ahead.
   */
  purchase_validity_time: string;
  quotes: StoredQuote[];
}

export const fits = accessoriesOf(1).map(({ id, name }) => ({ id, parts_name: name }));

/** What a sample account answers to a request. Each quotes once on it, which gives the id. */
export const quoteBy = (
  user_id: number,
  { id, degree, parts, image, expected_price }: StoredRequest,
  created_at: string,
): StoredQuote => ({
  id: id * 1000 + user_id,
  w_t_b_id: id,
  user_id,
  created_at,
  degree,
  parts,
  image,
  expected_delivery_day: user_id % 2 ? 3 : 7,
  quote_price: Math.max(100, Math.round((expected_price * (0.96 + user_id * 0.01)) / 100) * 100),
  is_see: 0,
});

/** The requests, the oldest first. */
const rows: [user_id: number, style: number, days: number, lasts: number, quoting: number[]][] = [
  [1, 20, 40, 7, [6]],
  [7, 14, 12, 4, [1, 8]],
  [8, 0, 5, 30, [6]],
  [1, 13, 3, 30, [6, 7, 8, 12]],
  [6, 1, 2, 7, [1, 7]],
  [7, 2, 0.2, 7, []],
  [8, 24, 0.1, 4, []],
  [1, 30, 0.05, 90, []],
];

export const buyRequests = records((world) =>
  rows.flatMap(([user_id, at, days, lasts, quoting], place) => {
    const style = platformItems(world)[at];
    // A row without an item drops out, and the other ids stay put because they come from the row's
    // place.
    if (!style) return [];
    const request: StoredRequest = {
      id: place + 1,
      user_id,
      status: requestStatus.open,
      brand_id: style.brand_id,
      series_id: style.series_id,
      size: '',
      color: style.color_classification.name,
      material: style.material.name,
      degree: 980,
      parts: fits
        .slice(0, 2)
        .map(({ id }) => id)
        .join(','),
      image: style.media.official_positive_images,
      memo: place % 2 ? '客户急要，五金不能有明显划痕' : '',
      expected_price: worth(style.official_price, 980, 0.9),
      expected_delivery_day: 7,
      created_at: daysAgo(days),
      purchase_validity_time: daysAgo(days - lasts),
      quotes: [],
    };
    // Comes after the literal because quoteBy reads id, parts and expected_price off the request.
    // Half the age puts a quote midway: a request from 12 days ago is answered 6 days ago.
    request.quotes = quoting.map((user) => quoteBy(user, request, daysAgo(days / 2)));
    return [request];
  }),
);
