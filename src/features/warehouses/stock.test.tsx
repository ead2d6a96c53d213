/*
 * Describes each way of changing warehouse stock as an entry for `testSending`: how to open the
 * screen, what to tap, which endpoint is called and how the figures should differ afterwards.
 * `count` takes those figures from the whole test world, so `change` holds differences, not
 * totals. Amounts are typed in yuan and expected in fen.
 */
import { locks } from '@platform/locks/records';
import { sellerReturns } from '@platform/sellerReturns/records';
import { currentWorld } from '@platform/server';
import { movements, transfers } from '@platform/warehouses/records';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { type } from '@test/user';
import { screen } from '@testing-library/react-native';
import { sumBy } from 'es-toolkit';
import { StorageUtil } from '@/core/storage';
import { cancelPreGoods, preGoods } from '@/features/locks/api';
import { addPicture, fill, goodsOf, tap } from '@/features/sales/testing';
import { inOutBatchCreate, inOutCancelQuit, inOutQuitMoney } from '@/features/sellerReturns/api';
import { createInOrOutStockOrder, transferStockBuild, updateStock } from './api';

/**
 * The totals span all goods and orders. Locks count only at `order_status` 0 and waiting returns
 * only at `status` 1, so an order that moves on to another status lowers the figure even if its
 * record stays.
 */
function count() {
  const world = currentWorld();
  // One row for each pair of goods and warehouse. Pieces that move between warehouses cancel out
  // in the sums over these rows, which is why `inThird` looks at warehouse 3 alone.
  const rows = world.goods.flatMap((goods) => goods.goods_warehouse_stocks);
  // Looked up by name, so the expectations don't depend on the customer's id.
  const su = world.customers.find(({ name }) => name === '苏婉清');
  return {
    sellable: sumBy(rows, (row) => row.available_stock_num),
    locked: sumBy(rows, (row) => row.locked_stock_num),
    travelling: sumBy(rows, (row) => row.on_way_num),
    inThird: sumBy(rows, (row) => (row.warehouse_id === 3 ? row.available_stock_num + row.locked_stock_num : 0)),
    moves: transfers(world).length,
    orders: movements(world).length,
    locks: locks(world).filter(({ order_status }) => order_status === 0).length,
    lockedForSu: sumBy(locks(world), ({ c_id, goods_num }) => (c_id === su?.id ? goods_num : 0)),
    deposits: sumBy(locks(world), (lock) => lock.before_money),
    owedBack: sumBy(sellerReturns(world), (order) => order.refund_amount_c),
    waiting: sellerReturns(world).filter(({ status }) => status === 1).length,
    refunded: sumBy(sellerReturns(world), (order) => order.refund_amount),
  };
}

/** Opens an order whose goods were left on the phone, and names its applicant. */
async function openOrder(name: 'WearhouseInStock' | 'WearhouseOutStock', key: string, id: number) {
  // The goods are saved under key 2, the same number as `stockId`, and before the tap that opens
  // the order, so that they are there when its page looks for them.
  await renderScreen('ErpStockGoodsListPage', { stockId: 2 });
  await StorageUtil.save(key, { 2: [{ ...goodsOf(id), available_stock_num: 1 }] });
  // `name` only picks the button; `key` has to be the list that belongs to the same direction.
  await tap(name === 'WearhouseInStock' ? '入库' : '出库', /^申请人 /, /林小满/);
}

testSending([
  {
    name: 'moving the pieces of one warehouse of several',
    // One transfer is recorded however many pieces it carries: `moves` rises by 1 while `inThird`
    // rises by 3.
    open: async () => {
      await renderScreen('GoodsMove', { id: 200 });
      await tap('勾选湖滨门店', '确认提交', /^目标仓库 /, '选择城西仓');
    },
    taps: ['确认移库', '确定'],
    endpoint: transferStockBuild,
    count,
    change: { moves: 1, inThird: 3 },
    done: '创建成功！',
    edit: () => type('请输入备注信息', '换季'),
  },
  {
    name: 'taking goods out',
    // The piece isn't lost when it leaves: `sellable` falls by 1 and `travelling` rises by 1.
    // Booking it back in reverses both.
    open: () => openOrder('WearhouseOutStock', 'WearhouseOutGoodsList', 100),
    taps: ['确认出库', '确定'],
    endpoint: createInOrOutStockOrder,
    count,
    change: { orders: 1, sellable: -1, travelling: 1 },
    done: '出库成功',
    edit: () => fill('备注', '送修'),
  },
  {
    name: 'booking goods back in',
    open: () => openOrder('WearhouseInStock', 'WearhouseInGoodsList', 1422),
    taps: ['确认入库', '确定'],
    endpoint: createInOrOutStockOrder,
    count,
    change: { orders: 1, sellable: 1, travelling: -1 },
    done: '入库成功',
    edit: () => fill('备注', '修好了'),
  },
  {
    name: 'editing the stock',
    // The text "05" has to count as the number 5, hence `sellable: 5`.
    open: async () => {
      await renderScreen('UpdateStock', { id: 200 });
      await fill('默认仓库数量', '05');
    },
    taps: ['确认提交'],
    endpoint: updateStock,
    count,
    change: { sellable: 5 },
    done: '修改成功',
    edit: () => fill('默认仓库数量', '8'),
  },
  {
    name: 'locking from two warehouses',
    // Two warehouses give two locks of one piece each, but the deposit is entered once for both.
    // 1999 fen can't be halved into whole fen, so the shares have to differ and still add up to
    // exactly 1999.
    open: async () => {
      await renderScreen('PreGoodsPage', { id: 200 });
      await tap(/^锁单客户 /, '苏婉清');
      await fill('总定金', '19.99');
    },
    taps: ['确定提交', '确定锁单'],
    endpoint: preGoods,
    count,
    change: { locks: 2, lockedForSu: 2, deposits: 1999, sellable: -2, locked: 2 },
    done: '添加成功',
    edit: () => fill('总定金', '800'),
  },
  {
    name: 'releasing a lock',
    // The lock leaves status 0 and its piece goes from locked back to sellable.
    open: () => renderScreen('PreDetailPage', { order_no: 'SD100001' }),
    taps: ['解锁', '确定'],
    endpoint: cancelPreGoods,
    count,
    change: { locks: -1, sellable: 1, locked: -1 },
    done: '解锁成功',
    isHarmless: true,
  },
  {
    name: 'returning goods to their seller',
    // The piece stops being sellable as soon as the return is created, while the refund is only
    // owed: `owedBack` grows here, `refunded` not before the money is recorded.
    open: async () => {
      await renderScreen('BuildInQuitePage', { id: 100 });
      await tap(/^退货原因 /, '鉴定不通过');
      await fill('需退金额', '19.99');
    },
    taps: ['确定提交'],
    endpoint: inOutBatchCreate,
    count,
    change: { waiting: 1, owedBack: 1999, sellable: -1 },
    // Success is recognised by the form no longer being the shown screen, not by a text.
    done: () => shownScreen()?.name !== 'BuildInQuitePage',
    edit: () => fill('需退金额', '5'),
  },
  {
    name: 'cancelling a return',
    open: () => renderScreen('InQuitDetailPage', { order_id: 1 }),
    taps: ['取消退货', '确定'],
    endpoint: inOutCancelQuit,
    count,
    change: { waiting: -1, sellable: 1 },
    done: '已取消退货',
    isHarmless: true,
  },
  {
    name: 'recording a refund, in whole fen',
    // In floating point 19.99 * 100 is 1998.9999999999998, so cutting off the decimals would
    // record 1998 fen instead of 1999.
    open: () => renderScreen('InQuitDetailPage', { order_id: 1 }),
    taps: [
      '确认退款',
      async () => {
        // The first tap opens the refund form; its fields can be filled only once it has appeared.
        await screen.findByText('确认提交');
        await fill('退款金额', '19.99');
        await addPicture();
      },
      '确认提交',
    ],
    endpoint: inOutQuitMoney,
    count,
    change: { waiting: -1, refunded: 1999 },
    done: '退款成功！',
    like: { refund_amount: 500 },
  },
]);
