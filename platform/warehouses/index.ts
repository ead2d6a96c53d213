import { addGoodsPosition, goodsMovementRecordList } from '@/features/warehouses/api';
import { answer } from '../answer';
import { recycleBin } from '../goods/records';
import { historyOf, writeHistory } from '../history';
import { found } from '../records';
import { ownGoods } from '../stock';

answer(goodsMovementRecordList, ({ goods_code }, { world, session }) => {
  const goods = found(
    [...world.goods, ...recycleBin(world)].find(
      (one) => one.goods_code === goods_code && one.shop_id === session.shopId,
    ),
    '商品不存在',
  );
  const list = historyOf(world, goods).flatMap(({ at, by, entry, moved }) => {
    if (!moved) return [];
    const isOut = ['sold', 'travelling', 'outside'].includes(moved.to);
    const house = world.warehouses.find(({ id }) => id === (isOut ? moved.warehouse_id : moved.to_warehouse_id));
    return {
      created_at: at,
      movement_type: { type: isOut ? 2 : 1, description: entry },
      warehouse: house && { name: house.name },
      apply_staff: by,
      handle_staff: by,
    };
  });
  return { list };
});

answer(
  addGoodsPosition,
  ({ position_id, goods_ids }, call) => {
    const position = found(
      call.world.positions.find(({ id, shop_id }) => id === position_id && shop_id === call.session.shopId),
      '位置不存在',
    );
    for (const goods of goods_ids.split(',').map((id) => ownGoods(call, { id: Number(id) }))) {
      goods.position_id = position.id;
      writeHistory(call, goods, { entry: '修改位置' }, [`商品位置：${position.name}`]);
    }
  },
  { right: 'goods_position_modify' },
);
