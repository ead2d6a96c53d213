/*
 * Serves the ranking boards, the style counts of categories and the notices of new releases. All
 * three are computed from the priced styles on each request, so nothing is stored here. The
 * helpers for price change, age and heat feed both the order of a board and the conditions for
 * standing on it.
 */
import { sortBy, sumBy } from 'es-toolkit';
import { getCategoryNum, getCheckRankList, getPublicDetail, getPublicList } from '@/features/prices/api';
import { answer, page } from '../answer';
import { daysAgo } from '../clock';
import { byId } from '../records';
import type { World } from '../world';
import { dealsOf } from './deals';
import { ageOf, heatOf, pricedStyles, type Style } from './records';

/**
 * A style without market data counts as unchanged, which keeps it off both the rising and the
 * falling board.
 */
const changeOf = (style: Style) => style.average_market_price?.price_float_month ?? 0;
const releaseDay = (style: Style) => daysAgo(ageOf(style)).slice(0, 10);

/** The boards that don't go by heat: who stands on them, and the lowest `order` first. */
const boards: Record<number, { order: (style: Style) => number; has?: (style: Style) => boolean }> = {
  2: { order: (style) => -changeOf(style), has: (style) => changeOf(style) > 0 },
  3: { order: changeOf, has: (style) => changeOf(style) < 0 },
  4: { order: ageOf, has: (style) => style.tag_new === 1 },
  5: { order: heatOf, has: (style) => heatOf(style) < 40 },
};

answer(getCheckRankList, ({ category_id, brand_id, type, page: asked, per_page = 20 }, { world }) => {
  // A type with no entry in `boards` falls back to heat, hottest first, with every style admitted.
  // Sorting is ascending, so the orders that want the highest first are negated: rises of 0.05 and
  // 0.02 sort as -0.05 and -0.02.
  const { order, has = () => true } = boards[type] ?? { order: (style: Style) => -heatOf(style) };
  const wanted = pricedStyles(world).filter(
    (style) => style.category_id === category_id && (!brand_id || style.brand_id === brand_id) && has(style),
  );
  const rows = sortBy(wanted, [order]).map((style) => ({
    spu_id: style.id,
    goods_pic: style.media.official_positive_images,
    title: style.title,
    this_period_price: style.average_market_price?.average_market_price,
    price_float: changeOf(style),
    tag_new: style.tag_new,
    release_date: releaseDay(style),
  }));
  // The caller gets only the rows of the requested page, without the paging totals, inside a list
  // of one.
  return [{ rank_list: page(rows, { page: asked, per_page }).data }];
});

answer(getCategoryNum, ({ ids }, { world }) => {
  // Accepts a single id as well as a comma-joined text: `"3,5"` becomes 3 and 5.
  const wanted = String(ids).split(',').map(Number);
  const styles = pricedStyles(world).filter(({ category_id }) => wanted.includes(category_id));
  return { result: styles.length, price_data_count: sumBy(styles, (style) => dealsOf(style).length) };
});

/** One notice for each brand that has new styles, the latest first. */
function notices(world: World) {
  // Lowest age first, so the newest style leads both the whole list and its brand's share of it.
  const fresh = sortBy(
    pricedStyles(world).filter(({ tag_new }) => tag_new),
    [ageOf],
  );
  return fresh.flatMap((first) => {
    const platform_items = fresh.filter(({ brand_id }) => brand_id === first.brand_id);
    // Only a brand's newest style produces a notice. With styles of brands A, B, A in that order,
    // the third is dropped, leaving A then B, and A's notice holds both of its styles.
    if (platform_items[0] !== first) return [];
    const brand = world.brands.find(({ id }) => id === first.brand_id);
    return {
      id: first.brand_id,
      image: platform_items.map(({ media }) => media.official_positive_images).join(),
      brand,
      title: `${first.p_series.name}系列`,
      name: '当季新品发布',
      platform_item_count: platform_items.length,
      release_date: releaseDay(first),
      description: `${brand?.chinese_brand_name}本季为${first.p_series.name}系列带来 ${platform_items.length} 款新品，延续系列一贯的轮廓与工艺，在配色和细节上作了新的尝试。新品上市初期流通量少，二手行情波动较大，回收前请留意最近的成交记录。以下为官方公价，各地专柜的到货时间以门店为准。`,
      platform_items,
    };
  });
}

answer(getPublicList, (paging, { world }) =>
  page(
    notices(world).map(({ platform_items: _, description: __, ...notice }) => notice),
    paging,
  ),
);
// A notice carries its brand's id, so the id asked for here is a brand's.
answer(getPublicDetail, ({ id }, { world }) => byId(notices(world), id, '该新品发布不存在'));
