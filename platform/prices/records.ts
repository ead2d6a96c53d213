import type { PlatformItem } from '@/core/api';
import type { Survey } from '@/features/prices/api';
import { daysAgo } from '../clock';
import { platformItems, worth } from '../inbound/records';
import { byId, records } from '../records';
import type { World } from '../world';

type Item = ReturnType<typeof platformItems>[number];

/** What a style is worth in a grade, today or at an earlier time; last month's price is what its change says. */
export function priceOf(item: Item, degree: number, { share = 1, monthsAgo = 0 } = {}) {
  const lastMonth = 1 / (1 + (item.average_market_price?.price_float_month ?? 0));
  const before = Math.max(0, monthsAgo - 1);
  const drift = (((item.id * 37) % 23) - 10) / 1000;
  const wave = (Math.sin(item.id + before * 1.1) - Math.sin(item.id)) * 0.025;
  const then = lastMonth ** Math.min(1, monthsAgo) * (1 - drift * before + wave);
  return worth(item.official_price, degree, share * then);
}

export const recycleRange = (item: Item, degree: number) => ({
  min_recycle_price: priceOf(item, degree, { share: 0.72 }),
  max_recycle_price: priceOf(item, degree, { share: 0.8 }),
});

/** How briskly a style is traded, from 0 to 100. */
export const heatOf = ({ id, tag_hot }: Item) => (tag_hot ? 70 + ((id * 61) % 31) : (id * 61) % 70);
/** Days since it came out. */
export const ageOf = ({ id, tag_new }: Item) => (tag_new ? 5 + ((id * 89) % 110) : 180 + ((id * 89) % 1500));

const metals = ['18K 黄金', '铂金', '18K 玫瑰金', '黑金'];

function withPrices(item: Item) {
  const market = item.average_market_price;
  const { min_recycle_price, max_recycle_price } = recycleRange(item, 980);
  const year = Number(daysAgo(ageOf(item)).slice(0, 4));
  const year_code = { name: `${year}年`, year };
  const metal = item.platform_item_jewelry_ext?.jewelry_material;
  return {
    ...item,
    // Jewellery is made of its metal, whatever its picture lies on.
    material_classification: metal ? { id: 101 + metals.indexOf(metal), name: metal } : item.material_classification,
    average_market_price: market && {
      ...market,
      recommend_min_recycle_price: min_recycle_price,
      recommend_max_recycle_price: max_recycle_price,
    },
    market_price: market && { price: market.average_market_price, degree: 980, year_code },
    history_price: market && [{ price: item.official_price }],
  } satisfies PlatformItem;
}

/** The product library with all that the price check tells of a style. */
export const pricedStyles = records((world) => platformItems(world).map(withPrices));
export type Style = ReturnType<typeof withPrices>;

export const styleOf = (world: World, styleId: number | string) => byId(pricedStyles(world), styleId, '款式不存在');

/** A user's mark on a style; the latest stand first. */
interface Mark {
  id: number;
  user_id: number;
  item_id: number;
  created_at: string;
}

const sampleMarks = (world: World, step: number): Mark[] =>
  platformItems(world)
    .filter(({ id }) => id % step === 0)
    .map(({ id }, place) => ({ id: place + 1, user_id: 1, item_id: id, created_at: daysAgo(0.2 + place * 1.37) }));

export const follows = records((world) => sampleMarks(world, 19));
export const priceChecks = records((world) => sampleMarks(world, 7));
export const keywords = records(() => new Map([[1, ['菱格链条包', '潜水', '珂薇尔']]]));
export const surveys = records((): (Survey & { user_id: number })[] => []);
export const priceVerdicts = records((): { user_id: number; spu_id: number; result: number }[] => []);
