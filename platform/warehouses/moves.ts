/*
 * Moves goods between warehouses, corrects stock by hand, and shows transfers and the movements of
 * an item. Both kinds of change are checked first, worked out as a list of moves and handed to
 * moveStock in one call. A transfer then takes the locks along and leaves a record under the same
 * order number. The movement list is read from the item's history, not from the transfer records.
 */
import { sumBy } from 'es-toolkit';
import { lockStatus } from '@/core/codes/sales';
import {
  goodsMovementRecordList,
  transferStockBuild,
  transferStockDetail,
  updateStock,
} from '@/features/warehouses/api';
import { warehouseStatus } from '@/features/warehouses/types';
import { answer, refuseUnless } from '../answer';
import { nowText } from '../clock';
import { recycleBin } from '../goods/records';
import { historyOf } from '../history';
import { locks } from '../locks/records';
import { found, nextId } from '../records';
import { shopGoods, staffOf } from '../standing';
import { type Move, moveStock, ownGoods } from '../stock';
import { refuseWhileCounted } from '../stockChecks/records';
import { applicantOf, movedLine, ownWarehouse, rowIn, transfers } from './records';

answer(
  transferStockBuild,
  ({ from_w_id, to_w_id, memo, goods_list }, call) => {
    const { world, session } = call;
    const [source, target] = [ownWarehouse(call, from_w_id), ownWarehouse(call, to_w_id)];
    refuseUnless(source !== target, '移库仓库不能和目标仓库相同');
    refuseUnless(target.status === warehouseStatus.inUse, '目标仓库已停用');
    refuseUnless(goods_list.length > 0, '请选择商品');

    const error = goods_list.flatMap(({ id, goods_stock_code, num }) => {
      const goods = shopGoods(call).find((one) => one.id === id);
      const row = goods && rowIn(goods, source.id);
      // An item leaves a warehouse whole, locked pieces included. With 3 sellable and 1 locked the
      // line must say 4; a 3 is reported as changed stock. Asking for more than 0 keeps a line of
      // 0 for an empty row from passing.
      const pieces = row ? row.available_stock_num + row.locked_stock_num : 0;
      if (pieces > 0 && pieces === num) return [];
      return { goods_code: goods_stock_code, err_msg: goods ? `库存已变化，该仓库现有${pieces}件` : '商品已删除' };
    });
    // All lines are checked before anything moves, so one outdated line stops the whole transfer
    // and the answer names each line that failed.
    if (error.length > 0) return { status: false, error };

    const id = nextId(transfers(world));
    const order_no = `YK${100_000 + id}`;
    const lines = goods_list.map((line) => ({ goods: ownGoods(call, { id: line.id }), num: line.num }));
    const moves = lines.flatMap(({ goods, num }) => {
      // Read before the stock moves, since the split depends on it: 4 pieces with 1 locked become
      // a move of 3 sellable and one of 1 locked, each staying in its state.
      const locked = rowIn(goods, source.id)?.locked_stock_num ?? 0;
      const way = { goods_id: goods.id, warehouse_id: source.id, to_warehouse_id: target.id };
      return [
        { ...way, count: num - locked, from: 'sellable', to: 'sellable' },
        { ...way, count: locked, from: 'locked', to: 'locked' },
      ] satisfies Move[];
    });
    // An item without locked pieces yields a locked move of 0, and a fully locked one a sellable
    // move of 0; both are dropped here.
    moveStock(
      call,
      { entry: '商品移库', order_no },
      moves.filter(({ count }) => count > 0),
    );
    // A lock follows its pieces.
    for (const lock of locks(world)) {
      const isMoved = lock.w_id === source.id && lines.some(({ goods }) => goods.id === lock.goods_id);
      // Only locks in force are redirected. The others keep the warehouse they were made in.
      if (isMoved && lock.order_status === lockStatus.inForce) lock.w_id = target.id;
    }
    // The warehouse names are stored as text, so a later renaming leaves the transfer as it was
    // written.
    transfers(world).push({
      id,
      shop_id: session.shopId,
      order_no,
      from_w_name: source.name,
      to_w_name: target.name,
      num: sumBy(lines, ({ num }) => num),
      operation_name: staffOf(call)?.staff_name ?? '',
      updated_at: nowText(),
      memo,
      goods: lines.map(({ goods, num }) => movedLine(goods, num, source.name)),
    });
    return { status: true };
  },
  { right: 'warehouse_move' },
);

answer(transferStockDetail, ({ id }, { world, session }) =>
  found(
    transfers(world).find((one) => one.id === id && one.shop_id === session.shopId),
    '移库单不存在',
  ),
);

answer(
  updateStock,
  ({ warehouse_list }, call) => {
    // Each line is checked while the list is built, so a refusal on the last one comes before any
    // stock has changed.
    const moves = warehouse_list.map(({ w_id, goods_id, change_num }): Move => {
      const house = ownWarehouse(call, w_id);
      refuseUnless(ownGoods(call, { id: goods_id }).in_stock_type === 1, '只有标品可以修改库存');
      refuseUnless(house.status === warehouseStatus.inUse, '仓库被禁用');
      refuseWhileCounted(call.world, goods_id);
      // The sign picks the direction and the size becomes the count: 3 brings three pieces from
      // outside into sellable, -2 sends two the other way.
      const change = Number(change_num);
      const pieces = { goods_id, warehouse_id: house.id, count: Math.abs(change) };
      return change > 0
        ? { ...pieces, from: 'outside', to: 'sellable' }
        : { ...pieces, from: 'sellable', to: 'outside' };
    });
    moveStock(call, { entry: '修改库存' }, moves);
  },
  { right: 'goods_edit_stock' },
);

answer(goodsMovementRecordList, ({ goods_code }, { world, session }) => {
  // The recycle bin is searched as well, so a deleted item still shows its movements.
  const goods = found(
    [...world.goods, ...recycleBin(world)].find(
      (one) => one.goods_code === goods_code && one.shop_id === session.shopId,
    ),
    '商品不存在',
  );
  const list = historyOf(world, goods).flatMap(({ at, by, entry, order_no, moved }) => {
    if (!moved) return [];
    // Goods going out are listed under the warehouse they left, others under the one they reached.
    // A transfer ends in sellable or locked, so it appears as coming in at the target.
    const isOut = ['sold', 'travelling', 'outside'].includes(moved.to);
    const house = world.warehouses.find(({ id }) => id === (isOut ? moved.warehouse_id : moved.to_warehouse_id));
    return {
      created_at: at,
      movement_type: { type: isOut ? 2 : 1, description: entry },
      warehouse: house && { name: house.name },
      apply_staff: applicantOf(world, order_no) ?? by,
      handle_staff: by,
    };
  });
  return { list };
});
