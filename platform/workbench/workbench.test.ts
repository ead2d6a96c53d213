import { paramsOf, type Stage } from '@test/samples';
import { sumBy } from 'es-toolkit';
import { erpGoodsList, goodsLocationList } from '@/erp/common/api';
import { getFinanceRecycleList } from '@/features/finance/api';
import { warehouseGoodsCount } from '@/features/goods/api';
import { positionGoodsListCount } from '@/features/warehouses/api';
import { empAnaly, profileAnaly, workTodo } from '@/features/workbench/api';
import { daysAgo } from '../clock';
import { moveStock } from '../stock';
import { awaitsPayment } from '../world/goods';

const asOwner = (steps: (stage: Stage) => Promise<void>) =>
  paramsOf({ params: (stage) => steps(stage).then(() => undefined) });

describe('figures that the owner sees in several places agree', () => {
  test('the pieces on a position', () =>
    asOwner(async ({ ask }) => {
      for (const { id, goods_count } of await ask(goodsLocationList, {})) {
        expect(await ask(positionGoodsListCount, { position_id: id })).toMatchObject({ stock_num: goods_count });
      }
    }));

  test('what was bought in and is not paid, also once it is sold, doubled or given back', () =>
    asOwner(async ({ ask, world }) => {
      const unpaid = { recover_status: 1, goods_type: 1 };
      const paging = { page: 1, per_page: 10 };
      const entries = async () => [
        (await ask(workTodo, { show_type: 2, start_time: '', end_time: '' })).recovery_count,
        (await ask(erpGoodsList, { ...unpaid, ...paging })).total,
        (await ask(getFinanceRecycleList, { status: 0, ...paging })).total,
      ];
      const pieces = (await ask(warehouseGoodsCount, unpaid)).total_stock_num ?? 0;
      expect(await entries()).toEqual([pieces, pieces, pieces]);

      const owed = world.goods.filter(
        (goods) => goods.shop_id === 101 && awaitsPayment(goods) && goods.available_stock_num === 1,
      );
      const [sold = 0, doubled = 0, returned = 0] = owed.map(({ id }) => id);
      moveStock({ world }, { entry: '入库退货' }, [
        { goods_id: sold, count: 1, from: 'sellable', to: 'sold' },
        { goods_id: doubled, count: 1, from: 'outside', to: 'sellable' },
        { goods_id: returned, count: 1, from: 'sellable', to: 'outside' },
      ]);
      expect(await entries()).toEqual([pieces - 1, pieces - 1, pieces - 1]);
    }));

  test("the profit and the staff's shares of it", () =>
    asOwner(async ({ ask }) => {
      const period = { begin_at: daysAgo(90).slice(0, 10), end_at: daysAgo(0).slice(0, 10) };
      const rows = await ask(empAnaly, period);
      const { profit_price } = await ask(profileAnaly, period);
      expect(sumBy(rows, (row) => Number(row.profit_price))).toBeCloseTo(Number(profit_price) / 100);
    }));
});
