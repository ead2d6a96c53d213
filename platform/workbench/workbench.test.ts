import { paramsOf, type Stage } from '@test/samples';
import { sumBy } from 'es-toolkit';
import { goodsLocationList } from '@/erp/common/api';
import { getFinanceRecycleList } from '@/features/finance/api';
import { warehouseGoodsCount } from '@/features/goods/api';
import { positionGoodsListCount } from '@/features/warehouses/api';
import { empAnaly, profileAnaly, workTodo } from '@/features/workbench/api';
import { daysAgo } from '../clock';

const asOwner = (steps: (stage: Stage) => Promise<void>) =>
  paramsOf({ params: (stage) => steps(stage).then(() => undefined) });

describe('figures that the owner sees in several places agree', () => {
  test('the pieces on a position', () =>
    asOwner(async ({ ask }) => {
      for (const { id, goods_count } of await ask(goodsLocationList, {})) {
        expect(await ask(positionGoodsListCount, { position_id: id })).toMatchObject({ stock_num: goods_count });
      }
    }));

  test('what was bought in and is not paid', () =>
    asOwner(async ({ ask }) => {
      const { recovery_count } = await ask(workTodo, { show_type: 2, start_time: '', end_time: '' });
      const unpaid = { recover_status: 1, goods_type: 1 };
      const { total_stock_num } = await ask(warehouseGoodsCount, unpaid);
      const { total } = await ask(getFinanceRecycleList, { status: 0, page: 1, per_page: 10 });
      expect(recovery_count).toBeGreaterThan(0);
      expect([total_stock_num, total]).toEqual([recovery_count, recovery_count]);
    }));

  test("the profit and the staff's shares of it", () =>
    asOwner(async ({ ask }) => {
      const period = { begin_at: daysAgo(90).slice(0, 10), end_at: daysAgo(0).slice(0, 10) };
      const rows = await ask(empAnaly, period);
      const { profit_price } = await ask(profileAnaly, period);
      expect(sumBy(rows, (row) => Number(row.profit_price))).toBeCloseTo(Number(profit_price) / 100);
    }));
});
