/*
 * Books goods into and out of warehouses and lists what is out at the moment. The scan check and
 * the creation of an order both go through `movable`, so an item meets the same conditions in
 * each. An order becomes stock moves between 'sellable' and 'travelling'; the in-transit lists
 * later find those goods by their on-way rows and trace them through the history to the order and
 * its applicant.
 */
import { groupBy } from 'es-toolkit';
import {
  createInOrOutStockOrder,
  getTransitGoodsStaffCount,
  getTransitGoodsStaffList,
  inOrOutStockScanCheck,
  inTransitGoodsList,
} from '@/features/warehouses/api';
import { type MovementType, warehouseStatus } from '@/features/warehouses/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { now } from '../clock';
import { refuseWhileConsigned } from '../consignment/records';
import { shownTo } from '../erp/goods';
import { historyOf } from '../history';
import { shopGoods } from '../standing';
import { type Move, moveStock, ownGoods } from '../stock';
import type { Goods } from '../world';
import { day, momentOf } from '../world/time';
import type { Warehouse } from '../world/warehouses';
import { applicantOf, movements, ownWarehouse, rowIn } from './records';
import { isOnItsWay, travellingPart } from './travelling';

/** The pieces that an order can take of a goods item; a refusal when there are none. */
function movable({ world }: Call, goods: Goods, house: Warehouse, type: MovementType) {
  const name = `商品${goods.stock_code}`;
  refuseUnless(goods.in_stock_type === 2, `${name}是标品，不支持出入库`);
  if (type === 1) {
    refuseUnless(house.status === warehouseStatus.inUse, '该仓库已停用，不可入库');
    refuseUnless(goods.on_way_num > 0, `${name}不在途，无需入库`);
    // Consigned goods can have pieces on their way too, but those are not to be booked in by an
    // order.
    refuseWhileConsigned(world, goods.id);
    return travellingPart(goods);
  }
  const row = rowIn(goods, house.id);
  // Goods without a row in this warehouse pass here and are refused by the next check, as is a row
  // with nothing available.
  refuseUnless(!row?.locked_stock_num, `${name}已锁单，不可出库`);
  refuseUnless(row?.available_stock_num, `${name}不在该仓库`);
  return goods;
}

answer(inOrOutStockScanCheck, ({ w_id, stock_code, movement_type }, call) => ({
  goods_data: shownTo(call, movable(call, ownGoods(call, { stock_code }), ownWarehouse(call, w_id), movement_type)),
}));

answer(createInOrOutStockOrder, ({ w_id, goods_data, apply_staff_id, movement_type }, call) => {
  const { world, session } = call;
  const house = ownWarehouse(call, w_id);
  refuseUnless(
    world.staff.some(({ id, boss_shop_id }) => id === apply_staff_id && boss_shop_id === session.shopId),
    '申请人不存在',
  );
  refuseUnless(goods_data.length > 0, '请选择商品');
  // Each item is checked while the list of moves is built, so a refusal comes before any stock has
  // moved.
  const moves = goods_data.map(({ goods_code, movement_num: count }): Move => {
    const goods_id = movable(call, ownGoods(call, { goods_code }), house, movement_type).id;
    // Booking in names the warehouse as the target, booking out names it as the source.
    return movement_type === 1
      ? { goods_id, count, from: 'travelling', to: 'sellable', to_warehouse_id: house.id }
      : { goods_id, count, from: 'sellable', to: 'travelling', warehouse_id: house.id };
  });
  // Numbers follow from the count of movements: with 4 on record the next is CR100005. Removing a
  // record would make a number come up twice.
  const order_no = `CR${100_001 + movements(world).length}`;
  moveStock(call, { entry: movement_type === 1 ? '仓库入库' : '仓库出库', order_no }, moves);
  // Recorded after the stock has moved, so a move that throws leaves no movement behind and uses
  // up no number.
  movements(world).push({ order_no, apply_staff_id });
  return { result: true };
});

/** What is out of a warehouse, each with the order that took it last. */
function transitOf(call: Call, w_id?: number) {
  const { id } = ownWarehouse(call, w_id);
  return shopGoods(call)
    .filter((goods) => rowIn(goods, id)?.on_way_num && isOnItsWay(call.world, goods))
    .map((goods) => {
      // `find` stops at the first match, so the latest entry has to come first in the history.
      const out = historyOf(call.world, goods).find(({ moved }) => moved?.to === 'travelling');
      const created_at = out?.at ?? goods.updated_at;
      // Only full days count: 50 hours give 2 and the text 在途2天, while 20 hours give 0 and no
      // text.
      const days = Math.floor((now() - momentOf(created_at)) / day);
      return {
        ...shownTo(call, travellingPart(goods)),
        goods_id: goods.id,
        apply_staff: applicantOf(call.world, out?.order_no ?? '') ?? out?.by,
        created_at,
        transit_days: days > 0 ? `在途${days}天` : '',
      };
    });
}

answer(inTransitGoodsList, ({ w_id, apply_staff_id, sort_order, ...paging }, call) =>
  page(
    transitOf(call, w_id)
      .filter(({ apply_staff }) => !apply_staff_id || apply_staff?.id === apply_staff_id)
      .sort((one, other) => one.created_at.localeCompare(other.created_at) * (sort_order === 'asc' ? 1 : -1)),
    paging,
  ),
);

/**
 * Goods without a known applicant gather under id 0 with an empty name, and that group adds one to
 * `staff_count` as well. `in_transit_count` counts goods items, not pieces.
 */
const applicants = (call: Call, w_id?: number) =>
  Object.entries(groupBy(transitOf(call, w_id), ({ apply_staff }) => apply_staff?.id ?? 0)).map(([id, rows]) => ({
    staff_id: Number(id),
    staff_name: rows[0]?.apply_staff?.staff_name ?? '',
    in_transit_count: rows.length,
  }));

answer(getTransitGoodsStaffList, ({ w_id }, call) => ({ data: applicants(call, w_id) }));
answer(getTransitGoodsStaffCount, ({ w_id }, call) => ({ staff_count: applicants(call, w_id).length }));
