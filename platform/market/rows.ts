/*
 * Turns stored goods into the rows that market lists show, and filters, orders and pages them. A
 * cursor request runs through `fitting`, `ranked` and `page` before `tradeRows` builds the rows.
 * The path by page number only cuts and converts, so its caller must filter and order the goods
 * first. Nothing about a reader's position is kept here between requests: the cursor in `sort_val`
 * carries it.
 */
import { listingStatus } from '@/core/codes/goods';
import type { Page } from '@/core/request/endpoint';
import type { TradeGoodsQuery } from '@/features/market/api';
import type { ShopCard, TradeGoodsItem } from '@/features/market/types';
import { type Asker, page } from '../answer';
import { introductionOf, shopById, tradeInfoOf } from '../standing';
import { isOnMarket } from '../stock';
import type { Goods, World } from '../world';
import type { Shop } from '../world/shops';
import { collections, isRecent, listingOf, marketGoods, saleOf } from './records';

/**
 * Being on the market wins over the stock count. Goods off the market count as sold at a stock of
 * exactly zero, and as taken off otherwise.
 */
const statusOf = (goods: Goods) =>
  isOnMarket(goods)
    ? listingStatus.onSale
    : goods.available_stock_num === 0
      ? listingStatus.sold
      : listingStatus.takenOff;

/** A goods item as the market tells of it: nothing of what only its shop may know. */
export function tradeItemOf({ world, session }: Asker, goods: Goods): TradeGoodsItem {
  const { id, stock_code, goods_title, front_pic, word_description, degree, peer_price, category, brand } = goods;
  // `size` is picked out only to keep it from `details`, which goes out whole as `extAttrib`.
  const { p_series, series, size_classification, material_classification, color_classification, size, ...details } =
    goods.erp_goods_attribute;
  // Each of these is an id and name pair that the row spells out flat: `series: { id: 7, name: 'A'
  // }` becomes `series_id: 7` and `series_name: 'A'`.
  const named = Object.entries({
    p_series,
    series,
    size_classification,
    material_classification,
    color_classification,
  });
  const { service, is_physical, live_broadcast_id = 0 } = listingOf(world, goods);
  const shop = shopById(world, goods.shop_id);
  // `platform_item` is null when the series id is 0. `erp_goods_id` appears only on the asker's
  // own goods once the shop's ERP exists; otherwise `false` is spread, which adds no key.
  return {
    id,
    stock_code,
    goods_title,
    front_pic,
    image_description: goods.replenish_pic,
    word_description,
    degree,
    peer_price,
    category_id: goods.category_id,
    category_name: category.name,
    brand_id: goods.brand_id,
    brand_name: brand.name,
    is_check_brand: Number(world.brands.some((one) => one.id === goods.brand_id)),
    ...Object.fromEntries(
      named.flatMap(([key, entry]) => [
        [`${key}_id`, entry.id],
        [`${key}_name`, entry.name],
      ]),
    ),
    extAttrib: details,
    platform_item: series.id ? { id: series.id } : null,
    available_stock_num: goods.available_stock_num,
    status: statusOf(goods),
    is_physical,
    ident_type: Number(service === 1),
    ident_type_detection: Number(service === 2),
    is_collect: Number(collections(world).some((mark) => mark.goods_id === id && mark.user_id === session.userId)),
    merchant_goods_active_config: saleOf(world, goods),
    live_broadcast_id,
    shop: {
      id: shop.id,
      user_id: shop.user_id,
      name: shop.shop_name,
      nickname: shop.nickname,
      new_avatar: shop.new_avatar,
      phone: shop.shop_phone,
      province: shop.province,
      city: shop.city,
      area: shop.area,
    },
    ...(goods.shop_id === session.shopId && shop.erp_shop_created && { erp_goods_id: id }),
  };
}

/**
 * Thirty goods in the ERP are enough, and so is a single flag. The flags are matched against the
 * number 1, so a `true` would not count.
 */
function hasTradeAccess(call: Asker) {
  const { erp_goods_count, ...flags } = tradeInfoOf(call);
  return erp_goods_count >= 30 || Object.values(flags).includes(1);
}

/** Rows for a list: who has no trade access sees only the first digit of other shops' prices. */
export function tradeRows(call: Asker, goods: Goods[]): TradeGoodsItem[] {
  const isOpen = hasTradeAccess(call);
  return goods.map((one) => {
    const row = tradeItemOf(call, one);
    // Drops the last two digits, then stars each digit but the first: 1234500 gives `1****`. The
    // padding keeps a one-digit result from looking like a whole price, so 500 gives `5*`.
    const masked = String(Math.trunc(one.peer_price / 100)).replace(/\B\d/g, '*');
    return isOpen || one.shop_id === call.session.shopId ? row : { ...row, peer_price: masked.padEnd(2, '*') };
  });
}

/** Those of the goods that the filter and the words of a request leave. */
export function fitting(world: World, goods: Goods[], query: Omit<TradeGoodsQuery, 'sort'>) {
  // Without a search this is a single empty word, which any text includes, so the word test below
  // lets all goods through.
  const words = String(query.search ?? '')
    .replaceAll('"', '')
    .toLowerCase()
    .split(/\s+/);
  // A filter that is missing or 0 lets everything pass. `Number` allows for ids that arrive as
  // text, and several own values mean that one match is enough, as with the two series.
  const is = (wanted: number | undefined, ...own: number[]) => !wanted || own.includes(Number(wanted));
  return goods.filter((one) => {
    const attribute = one.erp_goods_attribute;
    const { listed_at } = listingOf(world, one);
    const text = query.search ? [one.goods_title, one.brand.name, one.category.name, one.stock_code].join(' ') : '';
    // An absent upper price falls back on the item's own price, which always fits. Times compare
    // as text, and `listed_at` is cut to the length of `end_time`, so an end given as a bare day
    // still takes in goods listed late on that day.
    return (
      is(query.category_id, one.category_id) &&
      is(query.brand_id, one.brand_id) &&
      is(query.series_id, attribute.p_series.id, attribute.series.id) &&
      is(query.degree, one.degree) &&
      is(query.size_classification_id, attribute.size_classification.id) &&
      is(query.color_classification_id, attribute.color_classification.id) &&
      is(query.material_classification_id, attribute.material_classification.id) &&
      one.peer_price >= (query.peer_price_start ?? 0) &&
      one.peer_price <= (query.peer_price_end ?? one.peer_price) &&
      listed_at >= (query.start_time ?? '') &&
      (!query.end_time || listed_at.slice(0, query.end_time.length) <= query.end_time) &&
      words.every((word) => text.toLowerCase().includes(word))
    );
  });
}

/** By price, or the latest listed first; each with its rank, which rises along the list. */
function ranked(world: World, goods: Goods[], sort?: string) {
  // Ranks sort ascending, so the orders that run downwards are negated: under `desc` a price of
  // 500 ranks -500, before 300 at -300. The default order uses the digits of the listing time as
  // one number.
  const rankOf = (one: Goods) =>
    sort === 'asc'
      ? one.peer_price
      : -(sort === 'desc' ? one.peer_price : Number(listingOf(world, one).listed_at.replace(/\D/g, '')));
  // Equal ranks put the higher id first. `cursorPage` relies on this when it resumes among ties.
  return goods.map((one) => ({ one, rank: rankOf(one) })).sort((a, b) => a.rank - b.rank || b.one.id - a.one.id);
}

export const sorted = (world: World, goods: Goods[], sort?: string) => ranked(world, goods, sort).map(({ one }) => one);

/**
 * The page of goods after `sort_val`. That names a place in the order, not a row, so goods may come and go between two
 * pages; it also counts the pages served, since the app counts its loads against `last_page`.
 */
export function cursorPage(call: Asker, goods: Goods[], query: TradeGoodsQuery): Page<TradeGoodsItem> {
  const all = ranked(call.world, fitting(call.world, goods, query), query.sort);
  // A cursor reads `rank_id_served`: `-500_42_1` resumes after rank -500 and id 42, with one page
  // served. Without one, `after` stays undefined and the list starts at its top.
  const [after, lastId = 0, served = 0] = query.sort_val ? String(query.sort_val).split('_').map(Number) : [];
  const left = all.filter(
    ({ one, rank }) => after === undefined || rank > after || (rank === after && one.id < lastId),
  );
  // `left` already starts behind the cursor, so its first page is always the one wanted, whatever
  // page the query names.
  const { data, last_page } = page(left, { ...query, page: 1 });
  const rows = tradeRows(
    call,
    data.map(({ one }) => one),
  );
  // With 45 goods at 20 a page, the first answer has 0 + 3 pages; the second has 25 goods left, so
  // 1 + 2, and `last_page` holds steady. `data[place]` finds the rank because `tradeRows` keeps
  // order and length.
  return {
    data: rows.map((row, place) => ({ ...row, sort_val: `${data[place]?.rank}_${row.id}_${served + 1}` })),
    current_page: 1,
    last_page: served + last_page,
    total: all.length,
  };
}

/** A page by its number, of goods that are in their order. */
export function numberedPage(call: Asker, goods: Goods[], paging: Parameters<typeof page>[1]): Page<TradeGoodsItem> {
  const { data, ...place } = page(goods, paging);
  return { ...place, data: tradeRows(call, data) };
}

export const goodsOfShop = (world: World, shopId: number) =>
  marketGoods(world).filter(({ shop_id }) => shop_id === Number(shopId));

/** A shop with its latest goods, those of one category if that is given. */
export function shopCardOf(call: Asker, shop: Shop, category_id?: number): ShopCard {
  const { world } = call;
  const goods = goodsOfShop(world, shop.id);
  // With no sort given this is the latest first. The category narrows only these three goods;
  // `goods_num` and `recently_update_goods` still count the whole shop.
  const latest = sorted(world, fitting(world, goods, { category_id })).slice(0, 3);
  return {
    id: shop.id,
    name: shop.nickname,
    new_avatar: shop.new_avatar,
    introduction: introductionOf(world, shop),
    province: shop.province,
    city: shop.city,
    goods_num: goods.length,
    recently_update_goods: goods.filter((one) => isRecent(world, one)).length,
    goods: tradeRows(call, latest).map(({ stock_code, goods_title, front_pic, peer_price }) => ({
      stock_code,
      goods_title,
      front_pic,
      peer_price,
    })),
  };
}
