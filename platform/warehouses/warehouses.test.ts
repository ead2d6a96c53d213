/*
 * Plays two scenarios on the sample world: what a trainee gets to see of a warehouse that is not
 * theirs, and what a closed sale gives back to a temporary warehouse. Both reach into the world's
 * records directly and depend on fixed ids and counts in the samples.
 */
import { paramsOf, type Sample, type Stage } from '@test/samples';
import { erpGoodsDetail, erpGoodsList } from '@/erp/common/api';
import { cancelPreGoods, preGoods, preGoodsList } from '@/features/locks/api';
import { getInOutCount, getInOutDetail, getInOutList } from '@/features/sellerReturns/api';
import { locks } from '../locks/records';
import { closeSale } from '../sales/book';
import { openSale } from '../sales/records';
import { sellerReturns } from '../sellerReturns/records';
import { temporaries } from './records';

/**
 * The steps run inside the sample's `params` callback, which hands them the stage. Their promise
 * is returned, so a failed expectation rejects it.
 */
const playing = (as: Sample['as'], steps: (stage: Stage) => Promise<void>) =>
  paramsOf({ as, params: (stage) => steps(stage).then(() => undefined) });

const paging = { page: 1, per_page: 100 };
const [traineeId, sellerRole, hidden] = [12, 2, 3];

test("a warehouse's rows, goods, locks and returns are only for its staff", () =>
  playing('trainee', async ({ world, ask }) => {
    // Replaces the whole list of roles, so the trainee holds this one only.
    Object.assign(world.staff.find(({ id }) => id === traineeId) ?? {}, { role_ids: [sellerRole] });
    const lock = locks(world).find(({ w_id, goods_id }) => w_id === hidden && goods_id === 200);
    if (!lock) throw new Error('No sample lock.');
    // The lock goes to a colleague first, which leaves the trainee no tie to it: neither the
    // warehouse nor the lock is theirs.
    lock.staff_id = 11;
    Object.assign(sellerReturns(world)[0] ?? {}, { w_id: hidden });
    const isListed = async () =>
      (await ask(preGoodsList, { ...paging, order_status: 0 })).data.some(({ order_no }) => order_no === lock.order_no);

    const goods = await ask(erpGoodsDetail, { id: 200, show_all_warehouse: 1 });
    // Both lists of rows must leave out warehouse 3, even though all warehouses were asked for.
    for (const rows of [goods.stock_distribution, goods.goods_warehouse_stocks]) {
      expect(rows?.map(({ warehouse_id }) => warehouse_id)).toEqual([1, 2]);
    }
    // Asking for the hidden warehouse gives an empty list, whereas ordering from it further down
    // is refused.
    expect((await ask(erpGoodsList, { ...paging, w_id: hidden })).data).toEqual([]);
    expect(await isListed()).toBe(false);
    await expect(ask(cancelPreGoods, { order_no: lock.order_no })).rejects.toThrow('锁单不存在');
    const amounts = { reality_price: 100, before_money: 0, after_money: 100 };
    const goods_data = [{ ...amounts, goods_code: goods.goods_code, goods_num: 1, w_id: hidden }];
    await expect(
      ask(preGoods, { reserve_staff_id: traineeId, c_id: 2, reserve_date: 1, remark: '', goods_data }),
    ).rejects.toThrow('无权查看');
    // The first sample return was moved to the hidden warehouse, so only the one with id 2 remains
    // in list and count.
    expect((await ask(getInOutList, { ...paging, status: 1 })).data.map(({ id }) => id)).toEqual([2]);
    expect(await ask(getInOutCount, {})).toEqual({ wait_refund_count: 1 });
    await expect(ask(getInOutDetail, { id: 1 })).rejects.toThrow('退货单不存在');

    // Being the lock's own staff member is enough to see it, whatever its warehouse.
    lock.staff_id = traineeId;
    expect(await isListed()).toBe(true);
  }));

test('a closed sale gives its pieces back to the temporary warehouse', () =>
  playing('owner', async ({ world }) => {
    const [temporary] = temporaries(world);
    const goods = world.goods.find(({ id }) => id === 200);
    if (!temporary || !goods) throw new Error('No samples.');
    const counts = () => [temporary.lines.get(200)?.count, temporary.sale_num];
    const fields = { goods, goods_num: 3, w_id: 1, order_source: 4, order_reality_price: 100 };
    const sale = openSale({ world }, { ...fields, temporary_warehouse_id: temporary.id });
    // The sample starts with 4 pieces and 1 sold, so a sale of 3 leaves 1 and 4; closing it must
    // restore both numbers.
    expect(counts()).toEqual([1, 4]);
    closeSale({ world }, sale);
    expect(counts()).toEqual([4, 1]);
  }));
