/*
 * Keeps temporary warehouses: named lists inside a shop that record how many pieces of a goods
 * item lie in each, apart from the item's real stock. Handlers look up the warehouse with
 * `ownTemporary`, then read or change its `lines` map, which is keyed by goods id. Two listeners
 * keep these counts in step with sales: one takes pieces off when a sale opens and remembers the
 * order number, the other finds the warehouse again by that number when stock moves. Loading the
 * module also registers two goods search conditions.
 */
import {
  addTemporaryGoods,
  delTemporaryStock,
  saveTemporaryStock,
  temporaryCheckCode,
  temporaryGoodsCount,
  temporaryGoodsDelete,
  temporaryGoodsEdit,
  temporaryStockDetail,
  temporaryStockList,
  transferTempGoods,
} from '@/features/warehouses/api';
import { answer, type Call, page, refuseUnless } from '../answer';
import { nowText } from '../clock';
import { conditions } from '../goods/search';
import { found, hasWord, nextId, records } from '../records';
import { saleOpened } from '../sales/records';
import { shopGoods, staffOf } from '../standing';
import { ownGoods, stockMoved } from '../stock';
import type { Goods, World } from '../world';
import { ownTemporary, piecesIn, type Temporary, temporaries, temporaryCode, totalsOf, unitsIn } from './records';

/**
 * A line is enough, even one whose count has fallen to 0. The id is compared strictly, so an id
 * given as text matches no warehouse.
 */
const liesIn = (goods: Goods, temporaryId: unknown, world: World) =>
  temporaries(world).some(({ id, lines }) => id === temporaryId && lines.has(goods.id));

conditions.temporary_warehouse_id = liesIn;
// Finds the goods that could still be added there: in stock and without a line yet.
conditions.filter_temporary_warehouse_id = (goods, given, world) => goods.stock_num > 0 && !liesIn(goods, given, world);

/** By order number: where a sale took its pieces from. */
const soldFrom = records(() => new Map<string | undefined, Temporary>());

saleOpened.on(({ order_no, temporary_warehouse_id, goods, goods_num }, world) => {
  const temporary = temporaries(world).find(({ id }) => id === temporary_warehouse_id);
  const line = temporary?.lines.get(goods.id);
  if (!temporary || !line) return;
  // A line can hold fewer pieces than the sale takes, so the count stops at 0: a line of 2 and a
  // sale of 3 leave 0, while `sale_num` still rises by 3.
  line.count = Math.max(0, line.count - goods_num);
  temporary.sale_num += goods_num;
  // Set only when a line was found, so later stock moves of other sales pass this warehouse by.
  soldFrom(world).set(order_no, temporary);
});

// The pieces of a sale that is closed or returned count there again, until the return is taken back.
stockMoved.on(({ goods, moved, reason }, world) => {
  const temporary = soldFrom(world).get(reason.order_no);
  if (!temporary) return;
  // Pieces that leave 'sold' come back and count as positive; other moves under the same order
  // take them away again. With 1 piece in the line and `sale_num` 4, a return of 3 gives 4 and 1.
  const back = moved.from === 'sold' ? moved.count : -moved.count;
  temporary.sale_num -= back;
  // The line may have been removed since the sale; then only `sale_num` is corrected.
  const line = temporary.lines.get(goods.id);
  if (line) line.count = Math.max(0, line.count + back);
});

const ownTemporaries = ({ world, session }: Call) =>
  temporaries(world).filter(({ shop_id }) => shop_id === session.shopId);
/**
 * Ids are made distinct before the lookup, so '5,5,7' gives two goods.
 */
const named = (call: Call, ids: string) => [...new Set(ids.split(','))].map((id) => ownGoods(call, { id: Number(id) }));
const lineOf = ({ lines }: Temporary, { id }: Goods) => found(lines.get(id), '该商品不在临时仓中');

const totalsIn = (call: Call, temporary: Temporary) =>
  totalsOf(
    call,
    shopGoods(call).map((goods) => [goods, unitsIn(temporary, goods)]),
  );

/**
 * The `lines` map stays out of the answer; callers get a stock total worked out from it instead.
 */
function shown(call: Call, temporary: Temporary) {
  const { lines: _, ...fields } = temporary;
  return { ...fields, goods_stock_num: totalsIn(call, temporary).stock_num };
}

// New warehouses are pushed at the end, so reversing shows the latest first. The filter has
// already made a new array, which leaves the stored order as it is.
answer(temporaryStockList, ({ keyword, ...paging }, call) =>
  page(
    ownTemporaries(call)
      .filter(({ name, code }) => hasWord(keyword, name, code))
      .reverse()
      .map((one) => shown(call, one)),
    paging,
  ),
);

answer(temporaryStockDetail, ({ id }, call) => shown(call, ownTemporary(call, id)));
answer(temporaryGoodsCount, ({ temporary_warehouse_id }, call) =>
  totalsIn(call, ownTemporary(call, temporary_warehouse_id)),
);

answer(saveTemporaryStock, (params, call) => {
  // With an `id` the call changes an existing warehouse, and nothing but its settlement field; the
  // name is used on creation only.
  if ('id' in params) {
    refuseUnless(/^(cost|peer|agent|retail)_price$/.test(params.settlement_field), '请选择结算价');
    return shown(call, Object.assign(ownTemporary(call, params.id), { settlement_field: params.settlement_field }));
  }
  const { name } = params;
  refuseUnless(name.trim(), '请输入临时仓名称');
  // Names must differ within one shop only; another shop may use the same one.
  refuseUnless(!ownTemporaries(call).some((one) => one.name === name), '该临时仓已存在');
  const id = nextId(temporaries(call.world));
  const temporary: Temporary = {
    id,
    shop_id: call.session.shopId,
    name,
    code: temporaryCode(id),
    staff_name: staffOf(call)?.staff_name ?? '',
    created_at: nowText(),
    settlement_field: 'retail_price',
    sale_num: 0,
    lines: new Map(),
  };
  temporaries(call.world).push(temporary);
  return shown(call, temporary);
});

answer(delTemporaryStock, ({ id }, call) => {
  const all = temporaries(call.world);
  // `indexOf` compares by identity, so `ownTemporary` has to give the stored object and not a
  // copy: an index of -1 would make `splice` remove the last warehouse.
  all.splice(all.indexOf(ownTemporary(call, id)), 1);
});

answer(addTemporaryGoods, ({ temporary_warehouse_id, goods_ids }, call) => {
  const { lines } = ownTemporary(call, temporary_warehouse_id);
  // Goods that already have a line are passed over, so their counts stay as they are.
  const added = named(call, goods_ids).filter(({ id }) => !lines.has(id));
  // All goods are checked before the first line is set: one item without stock refuses the whole
  // call. A new line starts with the item's full stock.
  for (const { stock_num, stock_code } of added) refuseUnless(stock_num > 0, `商品${stock_code}没有库存`);
  for (const { id, stock_num } of added) lines.set(id, { count: stock_num });
});

answer(temporaryGoodsDelete, ({ temporary_warehouse_id, is_all, goods_ids = '' }, call) => {
  const { lines } = ownTemporary(call, temporary_warehouse_id);
  if (is_all === 1) lines.clear();
  else for (const id of goods_ids.split(',')) lines.delete(Number(id));
});

answer(temporaryGoodsEdit, ({ temporary_warehouse_id, goods_id, goods_name, stock_num }, call) => {
  const goods = ownGoods(call, { id: goods_id });
  // The number arrives as text. Digits alone pass, so '-1' and '1.5' are refused while '0' is
  // accepted.
  refuseUnless(/^\d+$/.test(stock_num), '数量不正确');
  refuseUnless(Number(stock_num) <= goods.stock_num, '临时仓库存数不能超过真实库存数');
  Object.assign(lineOf(ownTemporary(call, temporary_warehouse_id), goods), {
    count: Number(stock_num),
    title: goods_name,
  });
});

answer(transferTempGoods, ({ old_temporary_warehouse_id, new_temporary_warehouse_id, goods_ids }, call) => {
  const [source, target] = [
    ownTemporary(call, old_temporary_warehouse_id),
    ownTemporary(call, new_temporary_warehouse_id),
  ];
  refuseUnless(source !== target, '不能选择所在临时仓');
  // Lines and sums are read for all goods before anything changes, so an item without a line in
  // the source stops the transfer with both warehouses untouched.
  const moved = named(call, goods_ids).map((goods) => ({
    goods,
    line: lineOf(source, goods),
    sum: piecesIn(source, goods) + piecesIn(target, goods),
  }));
  for (const { goods, line, sum } of moved) {
    // The spread order lets a line in the target keep its own fields, such as the title, over
    // those brought along. The count is the sum of both, capped at the real stock: 3 and 4 pieces
    // of an item with stock 5 become 5, and the answer reports an excess.
    target.lines.set(goods.id, { ...line, ...target.lines.get(goods.id), count: Math.min(sum, goods.stock_num) });
    source.lines.delete(goods.id);
  }
  return { is_stock_excess: moved.some(({ goods, sum }) => sum > goods.stock_num) };
});

answer(temporaryCheckCode, ({ temporary_warehouse_id, stock_code }, call) => {
  const goods = ownGoods(call, { stock_code });
  refuseUnless(!ownTemporary(call, temporary_warehouse_id).lines.has(goods.id), '该商品已在临时仓中');
  refuseUnless(goods.stock_num > 0, '该商品没有库存');
  return { goods_id: goods.id };
});
