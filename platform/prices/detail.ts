/*
 * Answers the requests about one style: its detail, price summary, monthly trend, deal and offer
 * records, verdicts on a price, and the price sheet shown after a recognition. The handlers
 * resolve the requested id to a style and then derive figures from it, so an unknown id is refused
 * before anything is stored. Prices come from `priceOf` at request time, which keeps the same
 * grade consistent between the summary, the trend and the sheet. Reading a detail also writes: it
 * records a price check for the user.
 */
import dayjs from 'dayjs';
import { orderBy, range, remove } from 'es-toolkit';
import { aiResultFeedBack, getPriceDataCount } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import {
  getAiSummary,
  getNewLevel,
  getPriceData,
  getSameData,
  getStyleDetail,
  type RecordQuery,
} from '@/features/prices/api';
import { getStylePrices } from '@/features/recognition/api';
import { answer, page } from '../answer';
import { nowText } from '../clock';
import { categories } from '../identify/catalogue';
import { variantsOf } from '../recognition/variants';
import { nextId } from '../records';
import type { World } from '../world';
import { dealsOf, offersOf } from './deals';
import {
  follows,
  priceChecks,
  pricedStyles,
  priceOf,
  priceVerdicts,
  recycleRange,
  type Style,
  styleOf,
} from './records';

/**
 * The style itself is among the result. Callers that want only the others can drop it with `!==`,
 * because `pricedStyles` hands out the same objects for a world on each call.
 */
const siblingsOf = (world: World, style: Style) =>
  pricedStyles(world).filter(({ p_series_id }) => p_series_id === style.p_series_id);

/** One of each size of that kind of thing, in the style's own colour where there is one. */
function sizesOf(world: World, style: Style) {
  // Two styles that both lack a child category count as the same kind, since undefined equals
  // undefined here.
  const alike = siblingsOf(world, style).filter(
    ({ child_category }) => child_category?.id === style.child_category?.id,
  );
  // The set keeps sizes in library order. For a red style whose kind has size 1 in black and red
  // and size 2 in black only, this gives the red one of size 1 and the black one of size 2.
  return [...new Set(alike.map(({ series_id }) => series_id))].flatMap((size) => {
    const own = alike.filter(({ series_id }) => series_id === size);
    return (
      own.find(({ color_classification }) => color_classification.id === style.color_classification.id) ?? own[0] ?? []
    );
  });
}

answer(getStyleDetail, ({ id }, { world, session: { userId } }) => {
  const style = styleOf(world, id);
  const isOwn = ({ user_id, item_id }: { user_id: number; item_id: number }) =>
    user_id === userId && item_id === style.id;
  // The id is taken while the user's old check is still in the list. If that check held the
  // highest id, say 3, the new one gets 4; removing first would hand out 3 again.
  const checks = priceChecks(world);
  const check = { id: nextId(checks), user_id: userId, item_id: style.id, created_at: nowText() };
  // Removing before adding leaves one check per user and style, and `unshift` puts it first, the
  // order in which the list of checks is served.
  remove(checks, isOwn);
  checks.unshift(check);
  // `category_configure.id` is the category's place in the catalogue counted from 1, so a category
  // that isn't listed gives 0.
  return {
    ...style,
    is_follow: follows(world).some(isOwn),
    category_configure: { id: categories(world).findIndex((row) => row.category_id === style.category_id) + 1 },
    sames: sizesOf(world, style).map((item_detail) => ({ item_id: item_detail.id, item_detail })),
    related_series: siblingsOf(world, style),
  };
});

answer(getAiSummary, ({ item_id }, { world }) => {
  const style = styleOf(world, item_id);
  // A style without an official price has no grades to show, so its table stays empty. The ids are
  // the item's id with one digit appended: item 12 gets 120 to 123, which can't clash with those
  // of item 13.
  const prices = (style.official_price ? [1000, 990, 980, 950] : []).map((degree, place) => ({
    id: item_id * 10 + place,
    spu_id: item_id,
    degree,
    ...recycleRange(style, degree),
  }));
  // The grades become integer-like keys, which JavaScript lists in ascending order, so a reader of
  // the object meets 950 first although 1000 was made first.
  return {
    old_market: priceOf(style, 980),
    new_market: priceOf(style, 1000),
    pubilc_price_history: [{ price: style.official_price }],
    recycle_price_each_degree: Object.fromEntries(prices.map((price) => [price.degree, price])),
  };
});

answer(getNewLevel, ({ item_id, start_date, end_date, degree = 980 }, { world }) => {
  const style = styleOf(world, item_id);
  const today = dayjs(nowText());
  // Gives the offsets 13 down to 0, so the oldest month comes first and the current one last. Near
  // a month's end dayjs clamps the day, so 31 March less one month is still February and no month
  // is skipped. Dates are compared as text, which follows the calendar because both year and month
  // have a fixed width; the bounds need the same `YYYY-MM` form.
  return range(style.official_price ? 14 : 0)
    .reverse()
    .map((monthsAgo) => ({
      date: today.subtract(monthsAgo, 'month').format('YYYY-MM'),
      average_market_price: priceOf(style, degree, { monthsAgo }),
    }))
    .filter(({ date }) => date >= start_date && date <= end_date);
});

function recordsOf(
  world: World,
  styles: Style[],
  { transaction_status, degree, sort_type, sort = 'desc' }: RecordQuery,
) {
  // Status 2 means offers; any other value, or none, means closed deals.
  const all = styles.flatMap((style) => (transaction_status === 2 ? offersOf(world, style) : dealsOf(style)));
  // A missing or zero degree lets all grades through.
  const wanted = all.filter((record) => !degree || record.degree === degree);
  return orderBy(wanted, [sort_type === 2 ? 'price' : 'entry_time'], [sort]);
}

answer(getPriceData, (query, { world }) => page(recordsOf(world, [styleOf(world, query.spu_id)], query), query));

answer(getSameData, (query, { world }) => {
  const style = styleOf(world, query.spu_id);
  // Same series and same size, but another style. The records of all these styles are sorted
  // together before the cut, so the six may all belong to one neighbour.
  const near = siblingsOf(world, style).filter((one) => one !== style && one.series_id === style.series_id);
  return recordsOf(world, near, query).slice(0, 6);
});

answer(getPriceDataCount, ({ spu_id }, { world }) => {
  const style = styleOf(world, spu_id);
  // These totals cover all grades, so they can exceed a record list that was asked for with a
  // degree.
  return { status1Count: dealsOf(style).length, status2Count: offersOf(world, style).length };
});

answer(aiResultFeedBack, ({ spu_id, result }, { world, session }) => {
  priceVerdicts(world).push({ user_id: session.userId, spu_id: styleOf(world, spu_id).id, result });
  return {};
});

/** The older home names its four styles by the ids of an older library: the first of a category stands for each. */
const featured: Record<string, number> = {
  1650: categoryIds.bags,
  6719: categoryIds.watches,
  68368: categoryIds.jewellery,
  78510: categoryIds.shoes,
};

answer(getStylePrices, ({ spu_id: id }, { world }) => {
  // `featured` is tried before the real library, so an id listed there never reaches `styleOf` as
  // long as its category has a style.
  const style = pricedStyles(world).find(({ category_id }) => category_id === featured[id]) ?? styleOf(world, id);
  const facts = {
    品牌: style.brand.name,
    系列: style.p_series.name,
    款式: style.series.name,
    材质: style.material_classification.name,
    颜色: style.color_classification.name,
  };
  const record = { goods_pic: style.media.official_positive_images, year_code: style.market_price?.year_code };
  // `record` is spread after the deal, so the style's own picture and year replace any the deal
  // carries. Numbering happens before the deals are split by grade, which keeps the ids distinct
  // across all levels.
  const deals = dealsOf(style).map((deal, place) => ({ ...deal, ...record, id: place + 1 }));
  return {
    detail: style,
    sizes: sizesOf(world, style).filter((size) => size !== style),
    spec: variantsOf(world, style).filter_list,
    level: (style.official_price ? [1000, 990, 980, 950, 900, 850] : []).map((degree) => {
      const price = priceOf(style, degree);
      return {
        level: degree,
        summary: { price },
        platform_reference: [{ ...record, id: degree, degree, price, entry_time: nowText() }],
        the_whole_network: deals.filter((deal) => deal.degree === degree),
      };
    }),
    infos: Object.entries(facts).map(([label, value]) => ({ label, value })),
  };
});
