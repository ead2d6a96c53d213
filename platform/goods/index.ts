/*
 * Answers the requests of the goods warehouse: counts, batch changes, pledges, the recycle bin and
 * sharing. Lists and counts go through goodsFor or search, so the same conditions apply to both.
 * Changes first resolve the items through the caller's shop, then write to the stored objects and
 * mostly leave a history entry. Pieces leave stock through moveStock, not by setting the counts
 * here.
 */
import { sumBy } from 'es-toolkit';
import { goodsTypes, shelfStatus } from '@/core/codes/goods';
import { randomText } from '@/core/request/signature';
import {
  batchUpdateGoodsStatus,
  checkBossIsFranchisee,
  erpDelGoods,
  erpUpdateGoods,
  getGoodsPoster,
  getScene,
  requestGoodsRedeem,
  requestPermanentDelete,
  requestPledgeGoodsCount,
  requestPledgeGoodsList,
  requestRecycleGoodsList,
  warehouseGoodsCount,
} from '@/features/goods/api';
import { answer, type Call, Refusal } from '../answer';
import { daysAgo, nowText } from '../clock';
import { goodsFor, goodsPage } from '../erp/goods';
import { historyOf, writeHistory } from '../history';
import { found, records } from '../records';
import { settings } from '../settings';
import { hasRight, ownerIdOf, userOf } from '../standing';
import { deleteGoods, moveStock, ownGoods } from '../stock';
import { type Goods, sampleGoods } from '../world';
import { pledgeStateOf, recycleBin, shareCodeOf } from './records';
import { search } from './search';
import { typeNames } from './typeNames';

const sourceNames = ['其他', '同行', '散客'];

/**
 * Compares the date part, the first ten characters. A missing time becomes an empty text and is
 * never today.
 */
const isToday = (time = '') => time.startsWith(nowText().slice(0, 10));
const pieces = (rows: Goods[]) => sumBy(rows, ({ stock_num }) => stock_num);

/** What the pieces have cost, in yuan. */
const costOf = (call: Call, rows: Goods[]) =>
  hasRight(call, 'goods_cost_price') ? sumBy(rows, (goods) => goods.cost_price * goods.stock_num) / 100 : '-';

answer(warehouseGoodsCount, (query, call) => {
  const rows = goodsFor(query, call);
  // An item created today counts without a look at its history. Otherwise the history must hold
  // the exact entry that batchUpdateGoodsStatus writes, so a change to that wording would lower
  // today's count.
  const isShelvedToday = (goods: Goods) =>
    isToday(goods.created_at) ||
    (isToday(goods.updated_at) &&
      historyOf(call.world, goods).some(({ entry, at }) => entry === '商品上架' && isToday(at)));
  return {
    today_add_num: rows.filter(({ created_at }) => isToday(created_at)).length,
    today_on_sale_num: rows.filter((goods) => goods.goods_status_v2 === shelfStatus.on && isShelvedToday(goods)).length,
    total_stock_num: pieces(rows),
    total_cost_price: costOf(call, rows),
  };
});

answer(
  batchUpdateGoodsStatus,
  ({ status, goods_ids }, call) => {
    // The whole batch is resolved and checked for pledges before the loop writes, so one pledged
    // item leaves all of them unchanged.
    const all = goods_ids.map((id) => ownGoods(call, { id }));
    if (status === shelfStatus.on && all.some(({ goods_type }) => goods_type === goodsTypes.pledged))
      throw new Refusal(41201, '质押商品不可上架');
    // Items already in the wanted status are skipped and get no history entry.
    for (const goods of all.filter(({ goods_status_v2 }) => goods_status_v2 !== status)) {
      goods.goods_status_v2 = status;
      const word = status === shelfStatus.on ? '上架' : '下架';
      writeHistory(call, goods, { entry: `商品${word}` }, [`状态：已${word}`]);
    }
  },
  { right: 'goods_on_sale_off' },
);

answer(
  erpUpdateGoods,
  (update, call) => {
    // Type 2 changes the goods type, any other the source. The name also serves as the check: a
    // source of 3 has no entry in sourceNames and is refused.
    const name = update.type === 2 ? typeNames[update.goods_type] : sourceNames[update.source];
    if (!name) throw new Refusal(41202, '类型或来源不正确');
    for (const goods of update.ids.split(',').map((id) => ownGoods(call, { id: Number(id) }))) {
      if (update.type === 2) goods.goods_type = update.goods_type;
      else Object.assign(goods, { source: update.source, source_name: name });
      writeHistory(call, goods, { entry: '批量更新' }, [`商品${update.type === 2 ? '类型' : '来源'}：${name}`]);
    }
  },
  { right: 'goods_edit' },
);

// Pledges

answer(requestPledgeGoodsList, (query, call) =>
  goodsPage(call, goodsFor({ ...query, goods_type: goodsTypes.pledged }, call), query),
);

answer(requestPledgeGoodsCount, (query, call) => {
  const rows = goodsFor({ ...query, goods_type: goodsTypes.pledged }, call);
  return {
    today_upload: rows.filter(({ created_at }) => isToday(created_at)).length,
    today_expire: rows.filter(({ pledge_time }) => isToday(pledge_time)).length,
    available_stock_num: pieces(rows),
    cost_price: costOf(call, rows),
  };
});

/** A pledge that has been redeemed. */
records(
  (world) => {
    // Moving the piece outside empties the stock, and the redeem_price set below is what makes
    // pledgeStateOf report 3, redeemed.
    const goods = sampleGoods(world, 971, { goods_type: goodsTypes.pledged, days: 300 });
    moveStock({ world }, { entry: '质押赎回', at: daysAgo(20) }, [
      { goods_id: goods.id, count: 1, from: 'sellable', to: 'outside' },
    ]);
    return Object.assign(goods, { redeem_price: goods.peer_price });
  },
  { early: true },
);
answer(
  requestGoodsRedeem,
  ({ id, redeem_price }, call) => {
    const goods = ownGoods(call, { id });
    const state = pledgeStateOf(goods);
    if (state === 0) throw new Refusal(41203, '该商品不是质押商品');
    if (state === 3) throw new Refusal(41204, '该商品已赎回');
    // The price arrives as text in fen: "120000" is 1200 yuan. Only digits pass, so an empty text,
    // a sign or a decimal point is refused.
    if (!/^\d+$/.test(redeem_price)) throw new Refusal(41205, '赎回价不正确');
    // Only sellable pieces are moved out below, so locked or travelling ones would be left behind
    // in a redeemed pledge.
    if (goods.locked_stock_num + goods.on_way_num > 0) throw new Refusal(41206, '该商品有锁定或在途库存，不可赎回');
    const count = goods.available_stock_num;
    // A pledge with no sellable pieces can still be redeemed; it just has nothing to move.
    if (count > 0) moveStock(call, { entry: '质押赎回' }, [{ goods_id: id, count, from: 'sellable', to: 'outside' }]);
    goods.redeem_price = Number(redeem_price);
    writeHistory(call, goods, { entry: '赎回商品' }, [`赎回价：${goods.redeem_price / 100} 元`]);
  },
  { right: 'warehouse_goods_list' },
);

// The recycle bin

const ownBin = ({ world, session }: Call) => recycleBin(world).filter(({ shop_id }) => shop_id === session.shopId);

answer(erpDelGoods, ({ id }, call) => deleteGoods(call, ownGoods(call, { id })), { right: 'goods_delete' });

answer(requestRecycleGoodsList, (query, call) => goodsPage(call, search(ownBin(call), query, call.world), query));

answer(
  requestPermanentDelete,
  ({ ids }, call) => {
    // The stored bin, which must be the one spliced; ownBin gives a filtered copy that serves only
    // to look items up.
    const bin = recycleBin(call.world);
    const inBin = (id: number) => ownBin(call).find((goods) => goods.id === id);
    // Every id is looked up before the first removal, so an unknown one removes nothing. The Set
    // drops repeated ids: a second pass would get -1 from indexOf, and splice would then remove
    // the last item of the bin, whoever owns it.
    for (const goods of new Set(ids.map((id) => found(inBin(id), '回收站中没有该商品')))) {
      bin.splice(bin.indexOf(goods), 1);
    }
  },
  { right: 'goods_delete' },
);

// Sharing and listing

answer(getGoodsPoster, ({ id }, call) => ({
  result: `${settings.baseUrl}h5/goods-poster.jpg?code=${shareCodeOf(ownGoods(call, { id }))}`,
}));

answer(getScene, () => ({ scene: randomText(12) }));

answer(checkBossIsFranchisee, (_, call) => ({ boss_label: userOf(call.world, ownerIdOf(call)).label ?? '' }));
