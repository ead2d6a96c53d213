/*
 * Answers the calls by which a shop puts its goods on the trade market, lists and counts them
 * there, takes them off, sets their appraisal service and bumps them. The goods of a batch are
 * found among the asker's own by the ids of their warehouse stock rows, not by goods ids. A sync
 * notes a time for each goods item, and that time later orders the list and is shown as
 * created_at.
 */
import { goodsTypes, shelfStatus } from '@/core/codes/goods';
import {
  blingGoods,
  getTopInfo,
  type ListingQuery,
  shopRate,
  syncGoodsCount,
  tradeBatchDelete,
  tradeBatchSync,
  tradeGoodsList,
  tradeGoodsListCount,
  tradeUpdateService,
} from '@/features/listings/api';
import type { TradeListingItem } from '@/features/listings/types';
import { answer, type Call, page, Refusal } from '../answer';
import { nowText } from '../clock';
import { goodsFor, shownTo } from '../erp/goods';
import { listingOf, putOnMarket, takeOffMarket } from '../market/records';
import { found, records } from '../records';
import { shopGoods } from '../standing';
import { isOnMarket } from '../stock';
import { checkService, sellerIdOf, serviceRate } from '../trade/book';
import type { Goods } from '../world';
import { bump, bumpQuotaOf } from './records';

/**
 * Handed to answer by the calls that sync, delete or change the service; the lists, the counts and
 * the bumping go without it.
 */
const selling = { right: 'sales_channel_quor_trade' } as const;

const canGoToMarket = (goods: Goods) =>
  Boolean(goods.brand_id || goods.erp_brand_id) &&
  goods.peer_price > 0 &&
  goods.available_stock_num > 0 &&
  goods.goods_type !== goodsTypes.pledged;

/**
 * Several row ids of one goods item still yield it once. Ids that match nothing drop out silently,
 * so callers have to deal with an empty result themselves.
 */
const goodsOfRows = (call: Call, rowIds: number[]) =>
  shopGoods(call).filter((goods) => goods.goods_warehouse_stocks.some(({ id }) => rowIds.includes(id)));

/** By goods id, for those that were synced here. */
const syncTimes = records(() => new Map<number, string>());

answer(
  tradeBatchSync,
  ({ is_all, goods_warehouse_stock_ids = [] }, call) => {
    const meant = is_all ? shopGoods(call).filter(canGoToMarket) : goodsOfRows(call, goods_warehouse_stock_ids);
    // With is_all unfit goods were simply left out above; among chosen rows a single unfit one
    // refuses the whole batch before anything is changed. The length is tested too, since every is
    // true for an empty list.
    if (!is_all && (meant.length === 0 || !meant.every(canGoToMarket))) {
      throw new Refusal(40901, '商品缺少品牌、同行价或可售库存，不可同步');
    }
    // Goods already synced are neither listed again nor counted. If 1500 are left after the
    // filter, the first 1000 are synced and success_count is 1000.
    const synced = meant.filter(({ is_sync_trade }) => !is_sync_trade).slice(0, 1000);
    for (const goods of synced) {
      putOnMarket(call, goods);
      syncTimes(call.world).set(goods.id, nowText());
    }
    return { success_count: synced.length };
  },
  selling,
);

/**
 * Goods put on the market by another path, such as the simple stock book, have no noted time and
 * fall back to their creation.
 */
const syncedAt = ({ world }: Call, goods: Goods) => syncTimes(world).get(goods.id) ?? goods.created_at;

function listed({ min_price, max_price, ...query }: ListingQuery, call: Call) {
  const prices = { min_peer_price: min_price, max_peer_price: max_price };
  // is_sync_trade stands last so that nothing in the query can override it. The later time comes
  // first.
  return goodsFor({ ...query, ...prices, is_sync_trade: 1 }, call).sort((one, other) =>
    syncedAt(call, other).localeCompare(syncedAt(call, one)),
  );
}

function listingItem(call: Call, goods: Goods): TradeListingItem {
  const { id, stock_code, goods_status_v2, front_pic, goods_title, goods_type, warehouse } = goods;
  // The list holds whatever is synced, while trade_status asks isOnMarket, so a listed row may
  // still show 0.
  const { service, is_physical } = listingOf(call.world, goods);
  return {
    id,
    goods_warehouse_stock_id: goods.goods_warehouse_stocks[0]?.id ?? 0,
    stock_code,
    trade_stock_code: stock_code,
    goods_status_v2,
    trade_status: Number(isOnMarket(goods)),
    front_pic,
    goods_title,
    goods_type,
    available_stock_num: goods.available_stock_num,
    warehouse,
    created_at: syncedAt(call, goods),
    give_ident_appraisal: service,
    is_physical,
    peer_price: shownTo(call, goods).peer_price,
    category_id: goods.category_id,
    brand_id: goods.brand_id,
  };
}

answer(tradeGoodsList, (query, call) => {
  const { data, ...place } = page(listed(query, call), query);
  return { ...place, data: data.map((goods) => listingItem(call, goods)) };
});

answer(tradeGoodsListCount, (query, call) => {
  const all = listed(query, call);
  // Whatever is not exactly on counts as down: 10 rows with 7 on give up 7 and down 3.
  const up = all.filter(({ goods_status_v2 }) => goods_status_v2 === shelfStatus.on).length;
  return { all: all.length, up, down: all.length - up };
});

answer(syncGoodsCount, (query, call) => ({
  ready: goodsFor({ ...query, data_missing: 4 }, call).length,
  lacking: goodsFor({ ...query, data_missing: 3 }, call).length,
}));

answer(
  tradeBatchDelete,
  (wish, call) => {
    // Clearing an empty shop passes quietly, but chosen rows must match at least one goods item.
    const meant = wish.is_all === 1 ? shopGoods(call) : goodsOfRows(call, wish.goods_warehouse_stock_ids ?? []);
    if (wish.is_all !== 1) found(meant[0], '商品不存在');
    for (const goods of meant) takeOffMarket(call, goods);
  },
  selling,
);

answer(
  tradeUpdateService,
  ({ goods_warehouse_stock_id, give_ident_appraisal: service }, call) => {
    const { world } = call;
    const goods = found(goodsOfRows(call, [goods_warehouse_stock_id])[0], '商品不存在');
    // Both checks come before the assignment, so a refused service leaves the listing as it was.
    if (![0, 1, 2].includes(service)) throw new Refusal(41701, '鉴定服务不正确');
    checkService(world, service, goods.peer_price, sellerIdOf(world, { goods }));
    listingOf(world, goods).service = service;
  },
  selling,
);

answer(getTopInfo, (_, { world, session }) => bumpQuotaOf(world, session.shopId));

answer(blingGoods, ({ stock_code }, call) => bump(call, stock_code));

// Every order is settled at the first rate.
answer(shopRate, () => [
  { min: 0, max: 10_000_000, rate: serviceRate },
  { min: 10_000_000, max: 50_000_000, rate: 0.8 },
  { min: 50_000_000, max: 0, rate: 0.6 },
]);
