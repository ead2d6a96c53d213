/*
 * Keeps a shop's stock checks and refuses changes to goods that are being counted. The seed turns
 * goods into rows by warehouse, and the guard at the end searches the rows of those same records.
 * A row points at the shared goods object but carries its own total of pieces, worked out when the
 * row is made, so a later stock movement leaves that total as it was.
 */
import { categoryIds } from '@/core/codes/categories';
import { type Count, checkStatus } from '@/features/stockChecks/types';
import { Refusal } from '../answer';
import { daysAgo, nowText } from '../clock';
import { records } from '../records';
import { type Goods, sampleGoods, type World } from '../world';

/** The pieces of a goods item in one warehouse, as they were when the check began. */
export interface CheckRow {
  id: number;
  goods: Goods;
  warehouse_id: number;
  warehouse_name: string;
  stock_num: number;
  counted?: Count & { operator_staff_name: string; operator_time: string };
}

export interface Check {
  id: number;
  shop_id: number;
  check_name: string;
  status: number;
  check_type: number;
  end_time: string;
  staff_name: string;
  created_at: string;
  checker_ids: number[];
  rows: CheckRow[];
  /** It stays in the list, so that its number isn't given again. */
  isDeleted?: boolean;
}

/**
 * Available and locked pieces count together: 3 available and 1 locked give a row of 4. Numbering
 * comes after the filter, so warehouses that are empty or not wanted leave no gaps in the ids.
 */
export const rowsOf = (goodsList: Goods[], firstId: number, inWarehouse = (_: number) => true): CheckRow[] =>
  goodsList
    .flatMap((goods) =>
      goods.goods_warehouse_stocks.map(({ warehouse_id, warehouse_name, available_stock_num, locked_stock_num }) => ({
        goods,
        warehouse_id,
        warehouse_name,
        stock_num: available_stock_num + locked_stock_num,
      })),
    )
    .filter(({ stock_num, warehouse_id }) => stock_num > 0 && inWarehouse(warehouse_id))
    .map((row, index) => ({ ...row, id: firstId + index }));

export const stockChecks = records(
  (world): Check[] => {
    const owner = world.staff.find(({ boss_shop_id, is_default }) => boss_shop_id === 101 && is_default);
    const staff_name = owner?.staff_name ?? '';
    const own = (category: number) =>
      world.goods.filter(({ shop_id, category_id }) => shop_id === 101 && category_id === category);
    // Row ids start at the check's id times 1000 plus 1, so check 2 begins at 2001. `counted` is
    // how many rows, from the first, already have a result.
    const check = (id: number, check_name: string, days: number, goods: Goods[], counted: number): Check => {
      const rows = rowsOf(goods, id * 1000 + 1);
      // `Infinity` takes in all rows and 0 none.
      for (const [index, row] of rows.slice(0, counted).entries()) {
        // The first counted row is one piece short: 4 in stock become 3 found and 1 missing.
        // `rowsOf` drops rows without pieces, so the number found can't fall below 0.
        const not_exist_num = index === 0 ? 1 : 0;
        row.counted = {
          exist_num: row.stock_num - not_exist_num,
          not_exist_num,
          remark: not_exist_num ? '借出未还' : '',
          operator_staff_name: staff_name,
          operator_time: daysAgo(days - 0.05),
        };
      }
      const checker_ids = [owner?.id ?? 0, 11];
      return {
        id,
        shop_id: 101,
        check_name,
        status: checkStatus.running,
        check_type: 0,
        end_time: '',
        staff_name,
        created_at: daysAgo(days),
        checker_ids,
        rows,
      };
    };
    // A check with an end time holds its goods, so this one has goods of its own.
    const held = [
      sampleGoods(world, 223),
      Object.assign(sampleGoods(world, 423, { pieces: [[1, 3, 0]] }), { in_stock_type: 1 }),
    ];
    // The bag check leaves out the held goods, so the two running checks share none.
    return [
      { ...check(1, '上月腕表盘点', 32, own(categoryIds.watches), Infinity), status: checkStatus.finished },
      check(
        2,
        '箱包月度盘点',
        1,
        own(categoryIds.bags).filter((goods) => !held.includes(goods)),
        3,
      ),
      { ...check(3, '展柜抽查', 0.2, held, 0), check_type: 1, end_time: daysAgo(-2) },
    ];
  },
  { early: true },
);

/** Until the end time of a running check, its goods are not edited, deleted, sold or taken back. */
export function refuseWhileCounted(world: World, ...goodsIds: number[]) {
  // Times are compared as text, so `end_time` has to be written in the format of `nowText`. One
  // held item among the ids is enough to refuse the whole call.
  const isHeld = stockChecks(world).some(
    ({ status, isDeleted, end_time, rows }) =>
      status === checkStatus.running &&
      !isDeleted &&
      end_time > nowText() &&
      rows.some(({ goods }) => goodsIds.includes(goods.id)),
  );
  if (isHeld) throw new Refusal(41501, '该商品正在盘点中，请盘点结束后再操作');
}
