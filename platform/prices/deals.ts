import { stockStatus } from '@/core/codes/goods';
import type { PriceDealRecord } from '@/features/prices/types';
import { daysAgo } from '../clock';
import { listingOf } from '../market/records';
import { isOnMarket } from '../stock';
import type { World } from '../world';
import { grades } from '../world/goods';
import { heatOf, priceOf, type Style } from './records';

const degrees = [980, 990, 950, 1000, 980, 900, 950, 850];

/** What the style was sold for elsewhere; the hotter it is, the more often. */
export const dealsOf = (style: Style): PriceDealRecord[] =>
  Array.from({ length: style.official_price ? Math.floor(heatOf(style) / 4) : 0 }, (_, place) => {
    const degree = degrees[(style.id + place) % degrees.length] ?? 980;
    const days = 2.3 + place * 11;
    return {
      origin: 106 + (place % 3),
      goods_pic: style.media.official_positive_images,
      desc: `${style.title}，${grades[degree]?.[1]}`,
      degree,
      price: priceOf(style, degree, { share: 0.96 + (place % 5) * 0.02, monthsAgo: days / 30 }),
      entry_time: daysAgo(days),
    };
  });

/** The market's goods of the style, also those that are sold. */
export const offersOf = (world: World, style: Style): PriceDealRecord[] =>
  world.goods
    .filter(
      ({ erp_goods_attribute: { series, color_classification }, is_sync_trade }) =>
        is_sync_trade === 1 &&
        series.id === style.series_id &&
        color_classification.id === style.color_classification.id,
    )
    .map((goods) => ({
      origin: 120,
      goods_pic: goods.front_pic,
      desc: goods.goods_title,
      degree: goods.degree,
      price: goods.retail_price,
      entry_time: listingOf(world, goods).listed_at,
      merchant_goods_sale_status: goods.goods_status === stockStatus.soldOut ? 2 : 1,
      merchant_goods_status: isOnMarket(goods) ? 1 : 2,
      merchant_goods_stock: { stock_code: goods.stock_code },
    }));
