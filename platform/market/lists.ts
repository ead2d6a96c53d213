/*
 * Answers the market's lists: goods by kind of shop, goods of one shop, similar goods, goods by
 * picture, shops and categories, and also the details of a shop. A goods handler narrows a set of
 * goods, orders it where needed and leaves the cutting to a paging helper. The large lists go by
 * cursor, so that goods which come or go between two loads do not shift the rows; the others go by
 * page number.
 */
import { getTradeCategory } from '@/erp/common/api';
import {
  getFranchiseeGoodsList,
  getMoreProduct,
  getShopDetail,
  getShopGoodsList,
  getShopList,
  getStudentGoodsList,
  getTradeGoodsList,
  tradeImgSearch,
} from '@/features/market/api';
import { answer, page } from '../answer';
import { isFollowing } from '../community/records';
import { hasWord } from '../records';
import { reviews } from '../shopSettings/records';
import { miniShopGoods } from '../sources/records';
import { shopById, standingOf } from '../standing';
import type { Goods, World } from '../world';
import { deskShopId, type Shop } from '../world/shops';
import { isRecent, marketGoods, saleOf } from './records';
import { cursorPage, fitting, goodsOfShop, numberedPage, shopCardOf, sorted } from './rows';

/**
 * The standing belongs to the user who owns the shop, not to the shop record.
 */
const isStudents = (world: World, shop: Shop) => standingOf(world, shop.user_id).is_student === 1;
const isFranchise = (world: World, shop: Shop) => standingOf(world, shop.user_id).is_franchisees === 1;

/** The chain runs its desk itself; the other consignment shops are leased. */
const kindOf = (shop: Shop) => (shop.id === deskShopId ? 1 : shop.shop_type === 3 ? 2 : 0);

function goodsOf(world: World, isMeant: (shop: Shop) => boolean) {
  // The shops are tested once and kept as a set of ids, so the filter needs one lookup per goods
  // item.
  const shops = new Set(world.shops.filter(isMeant).map(({ id }) => id));
  return marketGoods(world).filter(({ shop_id }) => shops.has(shop_id));
}

// A shop_type of 0 or none lets all shops through; 1 means the desk and 2 the leased consignment
// shops.
answer(getTradeGoodsList, ({ shop_type, ...query }, call) =>
  cursorPage(
    call,
    goodsOf(call.world, (shop) => !shop_type || kindOf(shop) === shop_type),
    query,
  ),
);

// Both lists share one handler and differ in the test on the shop alone.
for (const [endpoint, isOfSource] of [
  [getStudentGoodsList, isStudents],
  [getFranchiseeGoodsList, isFranchise],
] as const) {
  answer(endpoint, ({ data_special_type, product_launch_days, ...query }, call) => {
    const { world } = call;
    // A running timed sale or a degree up to 950 makes a bargain: 950 counts, 951 without a sale
    // does not.
    const isBargain = (goods: Goods) => saleOf(world, goods) !== null || goods.degree <= 950;
    // The conditions add up: data_special_type 3 asks for the last 120 days, and
    // product_launch_days of 30 then narrows this to 30.
    const goods = goodsOf(world, (shop) => isOfSource(world, shop))
      .filter((one) => data_special_type !== 2 || isBargain(one))
      .filter((one) => data_special_type !== 3 || isRecent(world, one, 120))
      .filter((one) => !product_launch_days || isRecent(world, one, product_launch_days));
    return cursorPage(call, goods, query);
  });
}

// Read from the inside out: the shop's goods, the filters, the sorting, then the page. Paging has
// to come last, or the filters would see one page alone.
answer(getShopGoodsList, ({ shop_id, sort, ...query }, call) =>
  numberedPage(call, sorted(call.world, fitting(call.world, goodsOfShop(call.world, shop_id), query), sort), query),
);

/** The closest first: of the same style, the same kind of thing, the same brand. */
function alike(goods: Goods[], model: Goods) {
  // The weights 4, 2 and 1 rank a shared series above kind and brand together, which make 3.
  const likeness = (one: Goods) =>
    4 * Number(one.erp_goods_attribute.series.id === model.erp_goods_attribute.series.id) +
    2 * Number(one.child_category.id === model.child_category.id) +
    Number(one.brand_id === model.brand_id);
  // The filter makes a new array, so sorting leaves the caller's order alone. Goods with equal
  // likeness keep the order they came in, and those with none drop out.
  return goods.filter((one) => likeness(one) > 0).sort((one, other) => likeness(other) - likeness(one));
}

answer(getMoreProduct, ({ stock_code, ...paging }, call) => {
  // Searched among all goods, so similar ones are found even when this one is off the market. An
  // unknown code gives an empty list.
  const model = call.world.goods.find((one) => one.stock_code === stock_code);
  const others = marketGoods(call.world).filter((one) => one !== model && one.category_id === model?.category_id);
  return numberedPage(call, model ? alike(others, model) : [], paging);
});

// Nobody looks at the picture: a sample picture finds goods of its own kind, any other the first of the category.
answer(tradeImgSearch, ({ image_url, sort, franchise_search, ...query }, call) => {
  const { world } = call;
  const goods = fitting(world, franchise_search ? miniShopGoods(call) : marketGoods(world), query);
  // Compared as a prefix, so anything added after the picture's address does not matter. Goods
  // without a front_pic are skipped.
  const model = world.goods.find(({ front_pic }) => front_pic && image_url.startsWith(front_pic)) ?? goods[0];
  const close = model ? alike(goods, model) : [];
  // Without a sort the closest stay first; with one, likeness merely decides which goods are in
  // the list.
  return numberedPage(call, sort ? sorted(world, close, sort) : close, query);
});

answer(getShopList, ({ category_id, search, is_student_shop, franchisees_self_shop, ...paging }, call) => {
  const { world } = call;
  // Cards are made for all matching shops before paging, because the goods on a card decide
  // whether the shop stays in.
  const cards = world.shops
    .filter((shop) => hasWord(search, shop.nickname))
    .filter(
      (shop) => (!is_student_shop || isStudents(world, shop)) && (!franchisees_self_shop || isFranchise(world, shop)),
    )
    .map((shop) => shopCardOf(call, shop, category_id));
  // A shop without such goods is found only by its name.
  return page(
    cards.filter(({ goods }) => goods?.length || (search && !category_id)),
    paging,
  );
});

answer(getTradeCategory, (paging, { world }) =>
  page(
    world.categories.map(({ id, name }) => ({ id, name })),
    paging,
  ),
);

answer(getShopDetail, ({ shop_id }, { world, session }) => {
  const shop = shopById(world, shop_id);
  // Follow and review are sent as 0 or 1, both seen from the user of this session.
  return {
    id: shop.id,
    user_id: shop.user_id,
    name: shop.nickname,
    avatar: shop.new_avatar,
    phone: shop.shop_phone,
    category: world.categories.filter(({ id }) => shop.category_ids.includes(id)).map(({ id, name }) => ({ id, name })),
    encryptionId: String(shop.id),
    is_follow: Number(isFollowing(world, session.userId, shop.user_id)),
    is_evaluate: Number(reviews(world).some((one) => one.shop_id === shop.id && one.user_id === session.userId)),
    goods_num: goodsOfShop(world, shop.id).length,
  };
});
