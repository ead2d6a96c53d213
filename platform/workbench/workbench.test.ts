/*
 * Checks that figures which the owner reads through different calls agree with one another, and
 * that they move together when stock, sales or refunds change. Each test runs its steps through
 * `asOwner`, asks the calls for their figures and, where it changes something, compares with what
 * they said before, so the totals of the sample data need not be known. Changes go through the
 * same calls, or through `moveStock` on the world itself.
 */
import { paramsOf, type Stage } from '@test/samples';
import { sumBy } from 'es-toolkit';
import { erpGoodsList, goodsLocationList } from '@/erp/common/api';
import { getFinanceRecycleList } from '@/features/finance/api';
import { warehouseGoodsCount } from '@/features/goods/api';
import { createSaleOrder, refundCreate, refundReceive, refundRefund, saleOrderDetail } from '@/features/sales/api';
import { positionGoodsListCount } from '@/features/warehouses/api';
import { empAnaly, profileAnaly, workStatistics, workTodo } from '@/features/workbench/api';
import { daysAgo } from '../clock';
import { afterSalesOf, salesOf } from '../sales/records';
import { moveStock } from '../stock';
import type { Goods } from '../world';
import { awaitsPayment } from '../world/goods';

/**
 * Lets the steps run as the `params` callback of `paramsOf` and drops their result, so a failed
 * expectation rejects the promise that the callback returns.
 */
const asOwner = (steps: (stage: Stage) => Promise<void>) =>
  paramsOf({ params: (stage) => steps(stage).then(() => undefined) });

describe('figures that the owner sees in several places agree', () => {
  test('the pieces on a position', () =>
    asOwner(async ({ ask }) => {
      // With no positions the loop would check nothing and the test would still pass.
      for (const { id, goods_count } of await ask(goodsLocationList, {})) {
        expect(await ask(positionGoodsListCount, { position_id: id })).toMatchObject({ stock_num: goods_count });
      }
    }));

  test('what was bought in and is not paid, also once it is sold, doubled or given back', () =>
    asOwner(async ({ ask, world }) => {
      const unpaid = { recover_status: 1, goods_type: 1 };
      const paging = { page: 1, per_page: 10 };
      // A function, because the three totals have to be asked for again after the stock has moved.
      const entries = async () => [
        (await ask(workTodo, { show_type: 2, start_time: '', end_time: '' })).recovery_count,
        (await ask(erpGoodsList, { ...unpaid, ...paging })).total,
        (await ask(getFinanceRecycleList, { status: 0, ...paging })).total,
      ];
      const pieces = (await ask(warehouseGoodsCount, unpaid)).total_stock_num ?? 0;
      expect(await entries()).toEqual([pieces, pieces, pieces]);

      // The moves below need three such items; with fewer, an id would fall back to 0.
      const owed = world.goods.filter(
        (goods) => goods.shop_id === 101 && awaitsPayment(goods) && goods.available_stock_num === 1,
      );
      const [sold = 0, doubled = 0, returned = 0] = owed.map(({ id }) => id);
      // Only the returned item leaves the totals: the sold one still has a piece by `piecesOf`,
      // and the doubled one stays a single entry with two pieces. Hence one less, not two less or
      // one more.
      moveStock({ world }, { entry: '入库退货' }, [
        { goods_id: sold, count: 1, from: 'sellable', to: 'sold' },
        { goods_id: doubled, count: 1, from: 'outside', to: 'sellable' },
        { goods_id: returned, count: 1, from: 'sellable', to: 'outside' },
      ]);
      expect(await entries()).toEqual([pieces - 1, pieces - 1, pieces - 1]);
    }));

  test('cost and money of a sale leave together, when it is paid back', () =>
    asOwner(async ({ ask, world }) => {
      const today = { show_type: 2, start_time: daysAgo(0).slice(0, 10), end_time: daysAgo(0).slice(0, 10) } as const;
      const profit = async () => Number((await ask(workStatistics, today)).orders_profit);
      // `cases` in facts.ts fixes item 100 as one sellable piece in warehouse 2, which the order
      // line relies on.
      const goods = world.goods.find(({ id }) => id === 100) as Goods;
      const before = await profit();
      const line = { goods_num: 1, goods_code: goods.goods_code, order_reality_price: '950000', w_id: 2, stock_id: 1 };
      await ask(createSaleOrder, { c_id: 1, order_source: 1, is_send: 2, goods_data: [line] });
      // Relies on `salesOf` putting the order that was just created first.
      const { order_no = '' } = salesOf(world, 101)[0] ?? {};
      // In fen: 9,500 yuan less the cost price.
      const sold = 950_000 - goods.cost_price;
      expect((await profit()) - before).toBe(sold);

      const refund = { refund_num: 1, refund_money: 950_000, order_type: 1, refund_status: 0, order_way: 1 } as const;
      await ask(refundCreate, { order_no, ...refund, remark: '' });
      const { order_no: number } = afterSalesOf(world, 101)[0]?.afterSale ?? { order_no: '' };
      await ask(refundReceive, { order_no: number, receive_image: 'a' });
      // Receiving the piece leaves the profit as it was; it changes with the payment in the next
      // step.
      expect((await profit()) - before).toBe(sold);
      await ask(refundRefund, { order_no: number, refund_image: 'a', refund_money: 950_000 });
      // If only the money left, the difference would be minus the cost price instead of 0.
      expect((await profit()) - before).toBe(0);
      // The order itself keeps its first price, cost and profit after the refund.
      expect(await ask(saleOrderDetail, { order_no })).toMatchObject({
        cost: goods.cost_price,
        order_reality_price: 950_000,
        profit: sold,
      });
    }));

  test('a piece whose buyer keeps it and gets a part of the price back stays sold', () =>
    asOwner(async ({ ask, world }) => {
      const figures = async () => {
        const { orders_sale_num, orders_sale_money } = await ask(workStatistics, {
          show_type: 2,
          start_time: '',
          end_time: '',
        });
        return [Number(orders_sale_num), Number(orders_sale_money)];
      };
      const goods = world.goods.find(({ id }) => id === 100) as Goods;
      const [pieces = 0, money = 0] = await figures();
      const line = { goods_num: 1, goods_code: goods.goods_code, order_reality_price: '950000', w_id: 2, stock_id: 1 };
      await ask(createSaleOrder, { c_id: 1, order_source: 1, is_send: 2, goods_data: [line] });
      const { order_no = '' } = salesOf(world, 101)[0] ?? {};
      const refund = { refund_num: 1, refund_money: 50_000, order_type: 0, refund_status: 1, order_way: 1 } as const;
      await ask(refundCreate, { order_no, ...refund, remark: '' });
      // 950,000 less 50,000 leaves 900,000 fen, while the piece counts as sold although
      // `refund_num` is 1.
      expect(await figures()).toEqual([pieces + 1, money + 900_000]);
    }));

  test("the profit and the staff's shares of it", () =>
    asOwner(async ({ ask }) => {
      const period = { begin_at: daysAgo(90).slice(0, 10), end_at: daysAgo(0).slice(0, 10) };
      const rows = await ask(empAnaly, period);
      const { profit_price } = await ask(profileAnaly, period);
      // The staff rows are in yuan and the total is in fen, hence the division by 100.
      // `toBeCloseTo` lets the sum be off by less than 0.005, which covers floating-point
      // addition.
      expect(sumBy(rows, (row) => Number(row.profit_price))).toBeCloseTo(Number(profit_price) / 100);
    }));
});
