/*
 * Derives what can be authenticated from the world's brands, categories and series, and answers
 * the queries for categories, series, brands and prices. `serialsOf` is the core: it builds the
 * entries for one brand in one category, and the lists, the support check and `findSerial` all go
 * through it. Nothing is stored, so each call reflects the world as it stands. Orders and photo
 * points use `findSerial` to turn a submitted id back into its entry.
 */
import { omit } from 'es-toolkit';
import { categoryIds } from '@/core/codes/categories';
import {
  getAuthenSerialListData,
  getIdentityCategory,
  getIfBrandSupportIdentify,
  getVipServicePrice,
} from '@/features/identify/api';
import { getRealIdentityBrandList, getRealIdentityCategory } from '@/features/identify/order/api';
import type { AuthenSerial } from '@/features/identify/types';
import { answer, page } from '../answer';
import { byId } from '../records';
import { ownerIdOf, standingOf } from '../standing';
import type { World } from '../world';

/** Clothes, and things of no category of their own, are authenticated without a guarantee. */
const uninsured: number[] = [categoryIds.clothes, categoryIds.other];

/** What can be sent in, by the kind of order: 1 for a CCIC listing, 2 for a judgement of the item itself. */
const sentIn: Record<number, number[]> = {
  1: [categoryIds.bags, categoryIds.watches, categoryIds.jewellery],
  2: [categoryIds.bags, categoryIds.watches, categoryIds.jewellery, categoryIds.shoes],
};

/**
 * The first series found in the category lends its picture; a category without any gets an empty
 * string.
 */
const pictureOf = (world: World, category: number) =>
  world.series.find(({ category_id }) => category_id === category)?.series ?? '';

export const categories = (world: World) =>
  world.categories.map(({ id, name }) => ({
    category_id: id,
    category_name: name,
    category_pic: pictureOf(world, id),
    is_insured: Number(!uninsured.includes(id)),
  }));

/**
 * The category is kept on the entry itself because orders and photo points read it from there.
 */
export interface Serial extends AuthenSerial {
  category_id: number;
}

/** What a brand has in a category: the general series first, then its styles if there are several. */
export function serialsOf(world: World, brand_id: number, category_id: number): Serial[] {
  const brand = world.brands.find(({ id }) => id === brand_id);
  const category = world.categories.find(({ id }) => id === category_id);
  // Series with `pid` 0 are left out, so they count neither as styles nor as a source for the
  // general picture.
  const styles = world.series.filter(
    (one) => one.pid !== 0 && one.brand_id === brand_id && one.category_id === category_id,
  );
  // An unknown brand, an unknown category or a pair without styles gives an empty list, which
  // callers take as unsupported.
  if (!brand || !category || !styles[0]) return [];
  const { id, name, logo } = brand;
  const common = { brand_id, category_id, brand: { id, name, logo, category_id, category: { name: category.name } } };
  // The general entry has no row of its own, so its id is computed: brand 101 in category 3 gives
  // 101003. It must come out the same each time, since `findSerial` looks it up by rebuilding the
  // lists.
  const general = { ...common, id: brand_id * 1000 + category_id, name: '通用款式', image_url: styles[0].series };
  // A single style is represented by the general entry alone, so its own id can't be found through
  // `findSerial`.
  if (styles.length === 1) return [general];
  return [general, ...styles.map((style) => ({ ...common, id: style.id, name: style.name, image_url: style.series }))];
}

/**
 * Goes through the categories of every brand and takes the first match. The result is undefined
 * for an unknown id, and callers turn that into a refusal.
 */
export const findSerial = (world: World, id: number) =>
  world.brands
    .flatMap((brand) => brand.category_ids.flatMap((category) => serialsOf(world, brand.id, category)))
    .find((serial) => serial.id === id);

/** In fen, by the id of the service. */
const prices: Record<number, [appraisal: number, member: number, line: number]> = {
  1: [2990, 1990, 4990],
  2: [990, 690, 1990],
  3: [29900, 25900, 39900],
  4: [19900, 16900, 29900],
  5: [29800, 29800, 59800],
  7: [9900, 7900, 12900],
};

/**
 * `Object.entries` yields string keys, so the id is made a number again for comparison with
 * service ids. `price` repeats the regular price, not the member's.
 */
export const servicePrices = Object.entries(prices).map(([id, [appraisal, member_price, line_price]]) => ({
  id: Number(id),
  appraisal,
  price: appraisal,
  member_price,
  line_price,
}));

// Membership is read for the owner behind the call. Without a `service_id` all rows are returned
// with their ids; with one, a single row comes back without its id.
answer(getVipServicePrice, ({ service_id }, call) => {
  const member_grade = standingOf(call.world, ownerIdOf(call)).is_member;
  const rows = servicePrices.map((row) => ({ ...row, member_grade }));
  if (!service_id) return rows;
  return omit(byId(rows, service_id, '服务不存在'), ['id']);
});

answer(getIdentityCategory, (_, { world }) => categories(world));

answer(getAuthenSerialListData, ({ brand_id, category_id, ...paging }, { world }) => {
  const brand = world.brands.find(({ id }) => id === brand_id);
  // A missing `category_id` selects all categories of the brand. An unknown brand leads to an
  // empty page instead of an error.
  const asked = brand?.category_ids.filter((id) => !category_id || id === category_id) ?? [];
  return page(
    asked.flatMap((id) => serialsOf(world, brand_id, id)),
    paging,
  );
});

// A `type` without a list of its own is treated as 2, which also admits shoes.
answer(getRealIdentityCategory, ({ type }, { world }) =>
  categories(world)
    .filter(({ category_id }) => (sentIn[type] ?? sentIn[2])?.includes(category_id))
    .map(({ is_insured: _, ...category }) => ({ ...category, zj_category: { zj_c_id: 7000 + category.category_id } })),
);

// `c_id` is converted for the comparison but returned as it was given. `zj_brand` is present for
// type 1 only, because spreading `false` adds no field.
answer(getRealIdentityBrandList, ({ c_id, type, ...paging }, { world }) =>
  page(
    world.brands
      .filter(({ category_ids }) => category_ids.includes(Number(c_id)))
      .map(({ id, name, logo }) => ({
        id,
        name,
        logo,
        category_id: c_id,
        ...(type === 1 && { zj_brand: { zj_b_id: 8000 + id } }),
      })),
    paging,
  ),
);

answer(getIfBrandSupportIdentify, ({ category_id, brand_id = 0 }, { world, session }) => {
  // Both results need at least one series for the pair. With `brand_id` left out it becomes 0, and
  // the lookup uses that as the brand.
  const isKnown = serialsOf(world, brand_id, category_id).length > 0;
  return {
    result: isKnown && category_id !== categoryIds.other,
    result_detection: isKnown && Boolean(sentIn[2]?.includes(category_id)),
    is_psa_shop: standingOf(world, ownerIdOf({ world, session })).is_franchisees === 1,
  };
});
