import { goodsTypes } from '@/core/codes/goods';
import type { Warehouse } from './warehouses';

/** What differs between two goods of one model. */
export interface Facts {
  shop_id: number;
  degree: number;
  goods_type: number;
  /** A row without pieces had one, which is sold. */
  pieces: [warehouse: number, available: number, locked: number][];
  /** Where it is offered: on the trade market too, on the shop's shelf, or nowhere. */
  offered: 'trade' | 'shelf' | 'nowhere';
}

/** Goods of shop 101 that show what can differ, by id. */
// biome-ignore format: one row for each
const cases: Record<number, Partial<Facts>> = {
  // One piece, sellable.
  100: { degree: 990, goods_type: goodsTypes.boughtIn, pieces: [[2, 1, 0]], offered: 'trade' },
  // Pieces in three warehouses, the last with locked ones only.
  200: { degree: 1000, goods_type: goodsTypes.boughtIn, pieces: [[1, 3, 0], [2, 2, 1], [3, 0, 2]], offered: 'trade' },
  // Locked for a customer.
  300: { goods_type: goodsTypes.boughtIn, pieces: [[1, 0, 1]], offered: 'shelf' },
  // Sold out.
  400: { goods_type: goodsTypes.boughtIn, pieces: [[2, 0, 0]], offered: 'nowhere' },
  // A pledge.
  500: { goods_type: goodsTypes.pledged, pieces: [[3, 1, 0]], offered: 'nowhere' },
  // Its type was never set.
  600: { goods_type: goodsTypes.notSet, pieces: [[1, 1, 0]], offered: 'nowhere' },
  // On consignment.
  700: { goods_type: goodsTypes.consigned, pieces: [[2, 1, 0]], offered: 'trade' },
  // Nobody graded it.
  800: { degree: 0, goods_type: goodsTypes.boughtIn, pieces: [[1, 1, 0]], offered: 'nowhere' },
};

const degrees = [990, 980, 950, 1000, 980, 900, 990, 950, 980, 850];
const types = [
  goodsTypes.boughtIn,
  goodsTypes.boughtIn,
  goodsTypes.consigned,
  goodsTypes.boughtIn,
  goodsTypes.pledged,
  goodsTypes.other,
  goodsTypes.boughtIn,
  goodsTypes.consigned,
  goodsTypes.boughtIn,
  goodsTypes.boughtIn,
];
/** Three of five goods belong to the first shop. */
const owners = [101, 102, 101, 103, 101, 101, 104, 101, 102, 101];

/** The facts of a goods item; `turn` is a number that runs on from item to item. */
export function factsOf(id: number, turn: number, warehouses: Warehouse[], given: Partial<Facts>): Facts {
  const at = <T>(list: T[], step = 1) => list[Math.floor(turn / step) % list.length] as T;
  const shop_id = given.shop_id ?? (cases[id] ? 101 : at(owners));
  const goods_type = at(types, 3);
  const houses = warehouses.filter((house) => house.status === 1 && [0, shop_id].includes(house.shop_id));
  const [first, second] = [at(houses, 2), at(houses.slice(1), 2)];
  const isLocked = turn % 17 === 3;
  const isSold = turn % 11 === 5;
  const isStandard = turn % 9 === 4 && second && first !== second;
  return {
    shop_id,
    degree: at(degrees),
    goods_type,
    pieces: isStandard
      ? [
          [first.id, 3, isLocked ? 1 : 0],
          [second.id, 2, 0],
        ]
      : [[first.id, isSold || isLocked ? 0 : 1, isLocked && !isSold ? 1 : 0]],
    offered: isSold || goods_type === goodsTypes.pledged || turn % 4 === 0 ? 'nowhere' : turn % 3 ? 'trade' : 'shelf',
    ...cases[id],
    ...given,
  };
}
