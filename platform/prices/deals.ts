import { stockStatus } from '@/core/codes/goods';
import type { PriceDealRecord } from '@/features/prices/types';
import { daysAgo } from '../clock';
import { listingOf } from '../market/records';
import { salesOf } from '../sales/records';
import { isOnMarket } from '../stock';
import type { Goods, World } from '../world';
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

/** What a piece of sold-out goods last went for; undefined when none was sold. */
function soldFor(world: World, { id, shop_id, goods_status }: Goods) {
  if (goods_status !== stockStatus.soldOut) return undefined;
  const sale = salesOf(world, shop_id).find((one) => one.goods.id === id && one.goods_num > one.returned_num);
  return sale && Math.round(sale.order_reality_price / sale.goods_num);
}

/** The market's goods of the style, also those that are sold. */
export const offersOf = (world: World, style: Style): PriceDealRecord[] =>
  world.goods
    .filter(
      ({ erp_goods_attribute: { series, color_classification }, is_sync_trade }) =>
        is_sync_trade === 1 &&
        series.id === style.series_id &&
        color_classification.id === style.color_classification.id,
    )
    .flatMap((goods) => {
      const isOpen = isOnMarket(goods);
      const price = isOpen ? goods.retail_price : soldFor(world, goods);
      // Goods that are only locked or taken off the shelf are neither on offer nor a deal.
      if (price === undefined) return [];
      return {
        origin: 120,
        goods_pic: goods.front_pic,
        desc: goods.goods_title,
        degree: goods.degree,
        price,
        entry_time: listingOf(world, goods).listed_at,
        merchant_goods_sale_status: isOpen ? 1 : 2,
        merchant_goods_status: isOpen ? 1 : 2,
        merchant_goods_stock: { stock_code: goods.stock_code },
      };
    });
