import { nowText } from './clock';
import { records } from './records';
import type { Session } from './sessions';
import { staffOf, userOf } from './standing';
import type { Moved } from './stock';
import type { Goods, World } from './world';

/** A request's `call`, or `{ world }` when the platform acts by itself. */
export interface Actor {
  world: World;
  session?: Session;
}

export interface Reason {
  /** What was done, as the history names it: "销售开单". */
  entry: string;
  order_no?: string;
  /** For samples: when it was. */
  at?: string;
}

interface HistoryEntry extends Required<Reason> {
  /** `id` is 0 for who isn't of the staff. */
  by: { id: number; staff_name: string };
  lines: string[];
  /** Set when pieces have moved. */
  moved?: Moved;
}

const histories = records(() => new Map<number, HistoryEntry[]>());

/** The history of a sample item begins with the booking of all its pieces. */
const bookingOf = (goods: Goods) =>
  goods.goods_warehouse_stocks.flatMap((row): HistoryEntry[] => {
    const { warehouse_id, warehouse_name } = row;
    const count = row.available_stock_num + row.locked_stock_num + row.on_way_num + row.sold_num;
    if (count === 0) return [];
    return [
      {
        entry: '商品入库',
        order_no: '',
        at: goods.created_at,
        by: goods.staff ?? { id: 0, staff_name: '' },
        lines: [`入库仓库：${warehouse_name}`, `入库数量：${count}`],
        moved: {
          goods_id: goods.id,
          count,
          from: 'outside',
          to: 'sellable',
          warehouse_id,
          to_warehouse_id: warehouse_id,
        },
      },
    ];
  });

function entriesOf(world: World, goods: Goods) {
  const entries = histories(world).get(goods.id) ?? bookingOf(goods);
  histories(world).set(goods.id, entries);
  return entries;
}

/** What has been done to a goods item, the newest first. */
export const historyOf = (world: World, goods: Goods) =>
  [...entriesOf(world, goods)].reverse().sort((one, other) => other.at.localeCompare(one.at));

function nameOf({ world, session }: Actor, goods: Goods) {
  if (!session) return { id: 0, staff_name: '系统' };
  const staff = session.shopId === goods.shop_id ? staffOf({ world, session }) : undefined;
  return { id: staff?.id ?? 0, staff_name: staff?.staff_name ?? userOf(world, session.userId).nickname ?? '' };
}

/** Writes an edit into the history; `moveStock` writes its moves by itself. */
export function writeHistory(actor: Actor, goods: Goods, reason: Reason, lines: string[], moved?: Moved) {
  const { entry, order_no = '', at = nowText() } = reason;
  entriesOf(actor.world, goods).push({ entry, order_no, at, by: nameOf(actor, goods), lines, moved });
  if (at > goods.updated_at) goods.updated_at = at;
}
