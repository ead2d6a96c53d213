/*
 * Keeps a shop's positions and tells which goods lie on them. An item points to its position, not
 * the other way round, so goods and totals are found by going through the shop's goods. Assigning
 * and deleting both go through place, which also writes the item's history.
 */
import { goodsLocationList } from '@/erp/common/api';
import {
  addGoodsPosition,
  delGoodsPosition,
  positionGoodsCheckCode,
  positionGoodsListCount,
  saveGoodsPosition,
} from '@/features/warehouses/api';
import { answer, type Call, refuseUnless } from '../answer';
import { writeHistory } from '../history';
import { byId, nextId } from '../records';
import { shopGoods } from '../standing';
import { ownGoods } from '../stock';
import type { Goods } from '../world';
import { totalsOf } from './records';

const placing = { right: 'goods_position_modify' } as const;
/**
 * Stands in for having no position. It is never stored among the positions, so 0 has to be handled
 * apart wherever an id is looked up.
 */
const nowhere = { id: 0, name: '未设置位置' };

const positionsOf = ({ world, session }: Call) => world.positions.filter(({ shop_id }) => shop_id === session.shopId);
const ownPosition = (call: Call, id: number) => byId(positionsOf(call), id, '位置不存在');
/**
 * Goods without a position count as lying on 0, which lets the entry for unplaced goods use the
 * same totals.
 */
const goodsOn = (call: Call, id: number) => shopGoods(call).filter(({ position_id }) => (position_id ?? 0) === id);
const totalsOn = (call: Call, id: number) =>
  totalsOf(
    call,
    goodsOn(call, id).map((goods) => [goods, goods.stock_num]),
  );

function place(call: Call, goods: Goods, { id, name }: typeof nowhere) {
  // An id of 0 is stored as undefined, so an unplaced item has no position_id.
  goods.position_id = id || undefined;
  writeHistory(call, goods, { entry: '修改位置' }, [`商品位置：${name}`]);
}

answer(goodsLocationList, (_, call) =>
  [nowhere, ...positionsOf(call)].map((position) => ({
    ...position,
    goods_count: totalsOn(call, position.id).stock_num,
  })),
);

answer(
  saveGoodsPosition,
  ({ name }, call) => {
    refuseUnless(name.trim(), '请输入位置名称');
    refuseUnless(!positionsOf(call).some((one) => one.name === name), '该位置已存在');
    const position = { id: nextId(call.world.positions), shop_id: call.session.shopId, name };
    call.world.positions.push(position);
    return position;
  },
  placing,
);

answer(
  delGoodsPosition,
  ({ ids }, call) => {
    const { positions } = call.world;
    // All ids are looked up before the first deletion, so an unknown one refuses the whole
    // request. The Set matters for input such as 5,5: on a second round indexOf would give -1 and
    // splice would remove the last position instead.
    for (const position of new Set(ids.split(',').map((id) => ownPosition(call, Number(id))))) {
      // The goods are released first, so none is left pointing to a position that no longer
      // exists.
      for (const goods of goodsOn(call, position.id)) place(call, goods, nowhere);
      positions.splice(positions.indexOf(position), 1);
    }
  },
  placing,
);

answer(
  addGoodsPosition,
  ({ position_id, goods_ids }, call) => {
    const position = position_id === 0 ? nowhere : ownPosition(call, position_id);
    // The whole list is looked up before the first item is placed, so a refused id leaves the
    // others where they were.
    for (const goods of goods_ids.split(',').map((id) => ownGoods(call, { id: Number(id) })))
      place(call, goods, position);
  },
  placing,
);

answer(positionGoodsListCount, ({ position_id }, call) => totalsOn(call, position_id));

answer(positionGoodsCheckCode, ({ position_id, stock_code }, call) => {
  const goods = ownGoods(call, { stock_code });
  // An item lying on another position passes; only the same position is refused.
  refuseUnless(goods.position_id !== ownPosition(call, position_id).id, '该商品已在此位置');
  return { goods_id: goods.id };
});
