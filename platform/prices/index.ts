import './ranks';
import { getAiSummary, getPriceData } from '@/features/prices/api';
import { answer, page } from '../answer';
import { daysAgo } from '../clock';
import { platformItems, worth } from '../inbound/records';
import { found } from '../records';
import type { World } from '../world';

const itemOf = (world: World, itemId: number) =>
  found(
    platformItems(world).find(({ id }) => id === itemId),
    '款式不存在',
  );

const degrees = [1000, 990, 980, 950];

answer(getAiSummary, ({ item_id }, { world }) => {
  const { official_price } = itemOf(world, item_id);
  const prices = (official_price ? degrees : []).map((degree, place) => ({
    id: item_id * 10 + place,
    spu_id: item_id,
    degree,
    min_recycle_price: worth(official_price, degree, 0.72),
    max_recycle_price: worth(official_price, degree, 0.8),
  }));
  return {
    old_market: worth(official_price, 980, 1),
    pubilc_price_history: [{ price: official_price }],
    recycle_price_each_degree: Object.fromEntries(prices.map((price) => [price.degree, price])),
  };
});

answer(getPriceData, ({ spu_id, ...paging }, { world }) => {
  const { official_price, title, media } = itemOf(world, spu_id);
  const deals = Array.from({ length: official_price ? 4 + (spu_id % 9) : 0 }, (_, place) => {
    const degree = degrees[(spu_id + place) % degrees.length] ?? 980;
    return {
      origin: 106 + (place % 3),
      goods_pic: media.official_positive_images,
      desc: title,
      degree,
      price: worth(official_price, degree, 0.94 + (place % 5) * 0.02),
      entry_time: daysAgo(2 + place * 6),
    };
  });
  return page(deals, paging);
});
