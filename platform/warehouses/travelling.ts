import { isConsigned } from '../consignment/records';
import { countStock, type Goods, type World } from '../world';

/** Taken out of a warehouse and to be booked into one again. What the chain has comes back by a return only. */
export const isOnItsWay = (world: World, goods: Goods) => goods.on_way_num > 0 && !isConsigned(world, goods.id);

/** The goods item as far as it is on its way: those pieces stand as its stock. */
export const travellingPart = (goods: Goods) =>
  countStock({
    ...goods,
    goods_warehouse_stocks: goods.goods_warehouse_stocks.map((row) => ({
      ...row,
      available_stock_num: row.on_way_num,
      locked_stock_num: 0,
    })),
  });
