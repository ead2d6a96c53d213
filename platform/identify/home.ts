/*
 * Answers the home screen of the authentication section: prices, experts, totals, the user's
 * history, recent cases and the coupon pop-up. Totals and history come from `identOrders`, so they
 * follow orders as they are made. Recent cases are instead derived from the world's goods by
 * `caseOf`, with results fixed by each id. Categories and prices are taken from the catalogue.
 */
import { couponPopUp, getHomePopupAD, getVajraSwitch } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { isOneOf } from '@/core/codes/isOneOf';
import {
  getDetectionCategory,
  getHomeIdenList,
  getIdentExperts,
  getIdentHistory,
  getIdentityPrice,
  getIdentSummary,
  type IdentCase,
} from '@/features/identify/home/api';
import { answer, page } from '../answer';
import { pictureUrl } from '../pictures';
import type { Goods } from '../world';
import { categories, servicePrices } from './catalogue';
import { identOrders } from './records';

answer(getIdentityPrice, () => servicePrices);

/** Three experts for each group of goods. */
answer(getIdentExperts, () =>
  Array.from({ length: 20 }, (_, id) => ({
    id: id + 1,
    img: pictureUrl(`ident/expert-${id}.png`),
    type: (id % 5) + 1,
    weight: (id * 7) % 10,
  })),
);

// The total grows by one with each order in `identOrders`, of whatever kind or state.
answer(getIdentSummary, (_, { world }) => ({
  total: 1286530 + identOrders(world).length,
  service_phone: '400-800-0001',
}));

/** Each series once, the last one first. */
answer(getIdentHistory, (_, { world, session }) => {
  // Reversing before duplicates are dropped keeps the latest use of a series: orders for A, B, A
  // give A, B. Orders without photos contribute nothing.
  const serials = identOrders(world)
    .filter(({ user_id }) => user_id === session.userId)
    .flatMap(({ photos }) => (photos ? [photos.serial] : []))
    .reverse();
  return serials
    .filter((serial, place) => serials.findIndex(({ id }) => id === serial.id) === place)
    .map(({ id, name, image_url, category_id, brand }) => ({
      brand,
      appraisal_classify_online_id: id,
      appraisal_classify_online_name: name,
      appraisal_classify_online_image_url: image_url,
      category_id,
      category_name: brand.category.name,
    }));
});

/** Other people's items look like the shops' goods; every seventh was no genuine one. */
function caseOf({ id, brand, goods_title, front_pic, replenish_pic, created_at }: Goods): IdentCase & { id: number } {
  const pictures = [front_pic, ...replenish_pic.split(',')];
  // Pictures go into exactly one of two fields. Goods 7 has points, so `photos` holds JSON and
  // `other_pic` is empty; goods 10 has none, so `photos` is '[]' and `other_pic` is a
  // comma-separated list.
  const hasPoints = id % 5 > 0;
  return {
    id,
    photos: hasPoints ? JSON.stringify(pictures.map((image) => ({ image }))) : '[]',
    other_pic: hasPoints ? '' : pictures.join(','),
    created_at,
    result: id % 7 ? 1 : 0,
    brand: `${brand.name} ${goods_title.split(' ').slice(1).join(' ')}`,
  };
}

answer(getHomeIdenList, ({ type, ...paging }, { world }) => {
  // `filter` makes a new array, so sorting it leaves the order of `world.goods` alone. A missing
  // `type` lets all categories through.
  const judged = world.goods
    .filter(({ category_id }) => !type || category_id === type)
    .sort((one, other) => other.created_at.localeCompare(one.created_at));
  // Paging comes before the mapping, so cases are built just for the goods on the requested page.
  const { data, ...rest } = page(judged, paging);
  return { ...rest, data: data.map(caseOf) };
});

answer(getDetectionCategory, (_, { world }) => ({
  data: categories(world)
    .filter(({ category_id }) =>
      isOneOf(category_id, [categoryIds.bags, categoryIds.watches, categoryIds.jewellery, categoryIds.shoes]),
    )
    .map(({ is_insured: _, ...category }) => category),
}));

answer(getVajraSwitch, () => ({ merchant_identification_status: 1 }));

/** Students get a coupon. */
answer(getHomePopupAD, ({ location }, { world, session }) => {
  const isStudent = world.users.find(({ id }) => id === session.userId)?.certifications.is_student;
  // Location 1 gets an empty answer even for a student, as does a user who isn't found.
  if (location === 1 || !isStudent) return {};
  const setup = { coupon_id: 1, deliver_type: 2 };
  return { id: 31, get_pop_type: 'content', cover_link: pictureUrl('ident/coupon.png'), setup };
});
answer(couponPopUp, () => ({}));
