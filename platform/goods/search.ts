/*
 * Filters and sorts goods by the fields of a list query. Each request field is a key of
 * `conditions`, whose function judges one item, and an item must pass all that were asked. A
 * picture narrows the result further, to the brand and category recognised on it. The order is
 * applied last, on a new array, so the rows passed in keep theirs.
 */
import { goodsTypes, recoverStatus, stockStatus } from '@/core/codes/goods';
import type { GoodsQuery } from '@/erp/common/api';
import { isStockOf } from '../inbound/records';
import { recognise } from '../recognition/recognise';
import { hasWord } from '../records';
import type { Goods, World } from '../world';
import { awaitsPayment } from '../world/goods';
import { authenticationsOf, type DeletedGoods, pledgeStateOf } from './records';

type Row = Goods & Partial<DeletedGoods>;
type Given = number | string;
type Condition = (goods: Row, given: Given, world: World, query: GoodsQuery) => unknown;
type Read = (goods: Row) => Given | null | undefined;

/**
 * Yields a name and condition pair for Object.fromEntries. Only the given value is converted, so a
 * query text "2" matches a stored 2.
 */
const same = (field: keyof Row): [string, Condition] => [field, (goods, given) => goods[field] === Number(given)];

/** One of several ids, joined by commas. */
const among =
  (read: Read): Condition =>
  (goods, given) =>
    String(given)
      .split(',')
      .includes(String(read(goods)));

/**
 * Both bounds are inclusive: min_cost_price 500 and max_cost_price 500 together find items that
 * cost exactly 500.
 */
const amounts = (field: 'retail_price' | 'peer_price' | 'cost_price'): Record<string, Condition> => ({
  [`min_${field}`]: (goods, given) => goods[field] >= Number(given),
  [`max_${field}`]: (goods, given) => goods[field] <= Number(given),
});

/**
 * Cut to the date, so an item stamped 18:20 on the closing day still fits. The comparison is by
 * text and needs the given day in the same form.
 */
const days = (name: string, read: Read): Record<string, Condition> => ({
  [`${name}_start`]: (goods, given) => String(read(goods)).slice(0, 10) >= given,
  [`${name}_end`]: (goods, given) => String(read(goods)).slice(0, 10) <= given,
});

const sameFields = [
  'goods_type',
  'source',
  'category_id',
  'brand_id',
  'erp_brand_id',
  'degree',
  'in_stock_type',
  'goods_status_v2',
  'is_sync_trade',
] as const;

/** 1 its brand, 2 its peer price, 3 either. */
const lacks = (goods: Row, what: Given) =>
  (what !== 2 && !goods.brand_id && !goods.erp_brand_id) || (what !== 1 && !goods.peer_price);

/** By request field; an area whose list has further conditions adds them. */
export const conditions: Record<string, Condition> = {
  ...Object.fromEntries(sameFields.map(same)),
  ...amounts('retail_price'),
  ...amounts('peer_price'),
  ...amounts('cost_price'),
  ...days('in_stock_time', (goods) => goods.in_stock_time),
  ...days('del_time', (goods) => goods.deleted_at),
  keyword: ({ goods_title, stock_code, goods_code, inner_code, customer }, given) =>
    hasWord(given, goods_title, stock_code, goods_code, inner_code, customer?.name),
  // Sellable asks for available pieces, sellableAndLocked for pieces in stock, and any other value
  // lets every item pass.
  goods_status: (goods, given) =>
    given === stockStatus.sellable
      ? goods.available_stock_num > 0
      : given !== stockStatus.sellableAndLocked || goods.stock_num > 0,
  filter_no_goods_type: (goods, given) => !given || goods.goods_type >= goodsTypes.other,
  // Unpaid is decided by awaitsPayment; the other states are compared with the field directly.
  recover_status: (goods, given) =>
    Number(given) === recoverStatus.unpaid ? awaitsPayment(goods) : goods.recover_status === Number(given),
  c_id: (goods, given) => !given || goods.customer?.id === given,
  spu_id: (goods, given, world) => isStockOf(world, goods, Number(given)),
  staff_id: among((goods) => goods.staff?.id),
  position_id: among((goods) => goods.position_id ?? 0),
  deleted_by: among((goods) => goods.deleted_by),
  // The reverse of `among`: "3,7" leaves out items 3 and 7.
  filter_goods_id: (...asked) => !among(({ id }) => id)(...asked),
  filter_position_id: (goods, given) => goods.position_id !== given,
  pledge_filter: (goods, given) => pledgeStateOf(goods) === given,
  // With 1 it finds items whose goods type is -1, with any other value those whose source is.
  update_type: (goods, given) => (given === 1 ? goods.goods_type : goods.source) === -1,
  is_photo_identification: (goods, given, world) => Number(authenticationsOf(world, goods).length > 0) === given,
  // 4: nothing is missing, and it is no pledge, so that it can go to the market.
  data_missing: (goods, given) =>
    given === 4 ? !lacks(goods, 3) && goods.goods_type !== goodsTypes.pledged : lacks(goods, given),
};

const sortKeys: Record<number, Read> = {
  1: (goods) => goods.in_stock_time,
  2: (goods) => goods.retail_price,
  3: (goods) => goods.peer_price,
  4: (goods) => goods.created_at,
  5: (goods) => goods.cost_price,
  8: (goods) => goods.updated_at,
  9: (goods) => goods.deleted_at,
};

/** Those of the brand and the category that are recognised on the picture. */
function alike<G extends Goods>(rows: G[], address: string, { category_id }: GoodsQuery, world: World) {
  // Only the first style recognised counts. A missing or zero category is passed on as null.
  const [style] = recognise(world, address, Number(category_id) || null);
  return rows.filter((goods) => goods.brand_id === style?.brand_id && goods.category_id === style.category_id);
}

/** Those of `rows` that meet the conditions of a goods list, in its order. */
export function search<G extends Goods>(rows: G[], query: GoodsQuery, world: World): G[] {
  const { sort_type = 1, sort_rule = 2, search_img_url } = query;
  // Paging and sorting fields have no condition and drop out here. Empty text and null count as
  // not asked, but 0 is a real value and stays. The own-property test keeps inherited names such
  // as toString from being taken for conditions.
  const asked = Object.entries(query).filter(
    ([field, given]) => Object.hasOwn(conditions, field) && given !== '' && given != null,
  );
  const fitting = rows.filter((goods) =>
    asked.every(([field, given]) => conditions[field]?.(goods, given, world, query)),
  );
  // An unknown sort type falls back to the id.
  const keyOf = sortKeys[sort_type] ?? ((goods) => goods.id);
  const direction = sort_rule === 1 ? 1 : -1;
  return (search_img_url ? alike(fitting, search_img_url, query, world) : fitting).sort((one, other) => {
    // A missing key becomes empty text, which sorts before any other text and compares with
    // numbers as 0.
    const [first, second] = [keyOf(one) ?? '', keyOf(other) ?? ''];
    // For keys 500 and 800 the comparison gives -1; descending turns it into 1, so 800 comes
    // first. Equal keys fall through to the id, higher first, whatever the direction.
    return (first < second ? -1 : first > second ? 1 : 0) * direction || other.id - one.id;
  });
}
