/*
 * Answers the calls of the simple stock book: the tabs of a shop's goods with their counts, a free
 * cargo number, the terms of listing, and publishing, listing, taking off and deleting goods. The
 * list, the counts and listing in bulk share one filter, so they agree on what a tab holds. Calls
 * that list goods check role, stock and bail first and change goods only afterwards. Prices arrive
 * as numbers or texts and have to be whole fen.
 */
import { orderBy } from 'es-toolkit';
import { listingStatus, stockStatus } from '@/core/codes/goods';
import { replyCodes } from '@/core/request/codes';
import {
  getCargoNumber,
  getCommercialConfig,
  getGoodsList,
  getGoodsListCount,
  getListingTerms,
  oneKeyUploadGoods,
  publishGoodsv3,
  updateGoodsStatus,
} from '@/features/liteStock/api';
import type { OfferedService, StockGoodsFields, StockQuery } from '@/features/liteStock/types';
import { answer, type Call, page, Refusal } from '../answer';
import { nowText } from '../clock';
import { writeHistory } from '../history';
import { dictionaries, goodsBooked, goodsEdited } from '../inbound/records';
import { putOnMarket, takeOffMarket } from '../market/records';
import { amountIn, bail } from '../money';
import { found, hasWord } from '../records';
import { sellersShop } from '../shops';
import { ownerIdOf, shopGoods, standingOf } from '../standing';
import { addGoods, deleteGoods, isOnMarket, ownGoods } from '../stock';
import type { Goods, World } from '../world';
import { blankGoods } from '../world/goods';
import { cargoNumberOf, hasRole, needOrdinaryShop, needRightOrRole, needRole, stockRowOf } from './records';

/**
 * A status without an entry here, such as 0, sets no condition and shows all goods.
 */
const tabs: Record<number, (goods: Goods) => boolean> = {
  1: isOnMarket,
  2: (goods) => goods.available_stock_num > 0 && !isOnMarket(goods),
  3: (goods) => goods.goods_status === stockStatus.soldOut,
};

const matching = (call: Call, { status = 0, goods_title, ...filter }: StockQuery) =>
  shopGoods(call).filter(
    (goods) =>
      (tabs[status]?.(goods) ?? true) &&
      hasWord(goods_title, goods.goods_title) &&
      (['category_id', 'brand_id', 'degree'] as const).every((key) => !filter[key] || filter[key] === goods[key]),
  );

answer(getGoodsList, (query, call) => {
  // Takes texts like 'peer_price.asc'. An unknown key falls back to created_at, and any way but
  // asc means descending.
  const [asked, way] = query.sort_by?.split('.') ?? [];
  const keys = ['in_stock_time', 'updated_at', 'peer_price', 'cost_price'] as const;
  const key = keys.find((one) => one === asked) ?? 'created_at';
  const { data, ...place } = page(orderBy(matching(call, query), [key, 'id'], [way === 'asc' ? 'asc' : 'desc']), query);
  return { ...place, data: data.map((goods) => stockRowOf(call, goods)) };
});

answer(getGoodsListCount, (query, call) => {
  const count = (status: number) => matching(call, { ...query, status }).length;
  // The keys of the reply are not the statuses of the query: 3 holds all goods (status 0) and 4
  // the sold ones (status 3).
  return { 1: count(1), 2: count(2), 3: count(0), 4: count(3) };
});

answer(getCargoNumber, (_, call) => {
  const taken = new Set(shopGoods(call).map(cargoNumberOf));
  // H, then two digits each for year, month and day, then a count padded to three digits. If 001
  // and 002 are taken today, the answer ends in 003. Nothing is reserved, so publishing checks the
  // number again.
  const numbered = (count: number) => `H${nowText().slice(2, 10).replaceAll('-', '')}${String(count).padStart(3, '0')}`;
  let count = 1;
  while (taken.has(numbered(count))) count += 1;
  return { cargo_number: numbered(count) };
});

answer(getCommercialConfig, () => ({ service_fee: { config_value: '1' } }));

const listedWithoutBail = 20;

const paysFees = (call: Call) => !standingOf(call.world, ownerIdOf(call)).is_inside;
/**
 * Shops that pay no fees always pass, and so does any bail above 0. Without bail the goods already
 * listed count along with the new ones: 19 listed and 1 more passes, 20 and 1 more does not.
 */
const bailCovers = (call: Call, more: number) =>
  !paysFees(call) ||
  amountIn(call.world, bail(ownerIdOf(call))) > 0 ||
  shopGoods(call).filter(isOnMarket).length + more <= listedWithoutBail;

function needBail(call: Call, more: number) {
  // With nothing new to list the bail is not asked for, so goods already on the market can still
  // be saved.
  if (more > 0 && !bailCovers(call, more)) throw new Refusal(replyCodes.bailLacking, '保证金不足');
}

answer(getListingTerms, (_, call) => ({ isin: paysFees(call), isenough: bailCovers(call, 1) }));

/**
 * ident_type wins when both are set.
 */
const serviceOf = ({ ident_type, ident_type_detection }: OfferedService) =>
  ident_type ? 1 : ident_type_detection ? 2 : 0;

function fenOf(given: number | string | undefined, least = 0) {
  // A missing amount counts as 0, which passes only where least is 0. '12.5' and 'abc' are
  // refused, the latter because it becomes NaN.
  const fen = Number(given ?? 0);
  if (!Number.isSafeInteger(fen) || fen < least) throw new Refusal(41142, '金额不正确');
  return fen;
}

function described(world: World, given: StockGoodsFields) {
  // An unknown or missing id gives id 0 with an empty name instead of an error.
  const named = (rows: { id: number; name: string }[], id = 0) => {
    const name = rows.find((row) => row.id === id)?.name;
    return name ? { id, name } : { id: 0, name: '' };
  };
  // Series and styles share one list here, and both p_series and series are looked up in it.
  const levels = world.models.flatMap(({ series, style }) => [series, style]);
  const category = named(world.categories, given.category_id);
  const brand = named(world.brands, given.brand_id);
  // The id 0 of an unknown category is turned into undefined, so that found takes it as missing.
  found(category.id || undefined, '品类不存在');
  if (!given.goods_title || !given.front_pic || !given.cargo_number) throw new Refusal(41143, '商品信息不完整');
  const blank = blankGoods().erp_goods_attribute;
  // Only keys that a blank attribute set has are copied, which keeps the form's other fields out.
  // The named entries below come after these texts and override any of the same key.
  const texts = Object.entries(given).filter(([key]) => key in blank);
  return {
    goods_title: given.goods_title,
    word_description: given.word_description ?? '',
    front_pic: given.front_pic,
    replenish_pic: given.image_description ?? '',
    category,
    category_id: category.id,
    brand,
    brand_id: given.brand_id,
    degree: given.degree,
    peer_price: fenOf(given.peer_price, 1),
    retail_price: fenOf(given.retail_price),
    cargo_number: given.cargo_number,
    in_stock_time: given.in_stock_time ?? nowText(),
    remark: given.remark ?? '',
    ai_goods_id: given.goods_id,
    erp_goods_attribute: {
      ...blank,
      ...Object.fromEntries(texts),
      p_series: named(levels, given.p_series_id),
      series: named(levels, given.series_id),
      material_classification: named(dictionaries.material_classification, given.material_classification_id),
      color_classification: named(dictionaries.color_classification, given.color_classification_id),
      size_classification: named(dictionaries.size_classification, given.size_classification_id),
    },
  } satisfies Partial<Goods>;
}

answer(publishGoodsv3, (given, call) => {
  const { world } = call;
  needRole(call, 'book');
  needOrdinaryShop(call);
  const edited = given.id ? ownGoods(call, { id: given.id }) : undefined;
  if (edited?.goods_status === stockStatus.soldOut) throw new Refusal(41144, '已售出商品不可编辑');
  // The edited goods are left out of the comparison; otherwise saving them with their own number
  // would count as a duplicate.
  if (shopGoods(call).some((one) => one !== edited && cargoNumberOf(one) === given.cargo_number)) {
    throw new Refusal(41145, '该货号已存在');
  }
  if (given.status === listingStatus.onSale && edited?.available_stock_num === 0)
    throw new Refusal(41602, '可售库存不足');
  // Goods already on the market take up no further place, so editing them asks for no bail.
  if (given.status === listingStatus.onSale && !(edited && isOnMarket(edited))) needBail(call, 1);
  // Built before anything is written, so bad form data leaves the goods alone. Without the cost
  // role cost_price is left out, and an edit keeps the old one.
  const fields = { ...described(world, given), ...(hasRole(call, 'cost') && { cost_price: fenOf(given.cost_price) }) };

  // Written while the goods still hold their old values, so it must stay above the assignment.
  if (edited) writeHistory(call, edited, { entry: '编辑商品' }, []);
  const goods = edited
    ? Object.assign(edited, fields, { updated_at: nowText() })
    : addGoods(call, { ...fields, shop_id: sellersShop(call).id });
  (edited ? goodsEdited : goodsBooked).tell(world, goods);
  // Every status other than onSale takes the goods off the market, also on an edit.
  if (given.status === listingStatus.onSale) putOnMarket(call, goods, { service: serviceOf(given) });
  else takeOffMarket(call, goods);
  return { stock_code: goods.stock_code };
});

answer(oneKeyUploadGoods, ({ stock_code, goods_title, peer_price, ...offered }, call) => {
  needRightOrRole(call, 'goods_on_sale_off', 'book');
  const rows = stock_code
    ? [ownGoods(call, { stock_code })]
    : matching(call, { status: 2, goods_title }).filter((goods) => goods.peer_price > 0);
  // Can only strike a single goods item named by stock_code, since tab 2 already asks for stock
  // above 0.
  if (rows.some((goods) => goods.available_stock_num === 0)) throw new Refusal(41602, '可售库存不足');
  // The bail is checked once for the whole batch, before the first item is listed. Items already
  // on the market are not counted.
  needBail(call, rows.filter((goods) => !isOnMarket(goods)).length);
  for (const goods of rows) {
    // A price sent without a stock_code is ignored, so a batch never gets one price for all.
    if (stock_code && peer_price) goods.peer_price = fenOf(peer_price, 1);
    putOnMarket(call, goods, { service: serviceOf(offered) });
  }
});

answer(updateGoodsStatus, ({ id, type }, call) => {
  // The right depends on what is asked, deleting or taking off, but the book role does for both.
  needRightOrRole(call, type === 1 ? 'goods_delete' : 'goods_on_sale_off', 'book');
  const goods = ownGoods(call, { id });
  return type === 1 ? deleteGoods(call, goods) : takeOffMarket(call, goods);
});
