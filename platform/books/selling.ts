/*
 * Builds the table of selling jobs: sales, after-sales, locks and trade between the owner's shop
 * and a peer's. A job draws an order, lock or piece of stock in the state it needs, then asks for
 * the next step, so orders move on through repeated runs of different jobs. Where several people
 * can do a job, one phone is drawn first and used for both the lookup and the change, as each is
 * bound to its own user and shop. When nothing fits, the draw throws Refused.
 */
import { erpGoodsList } from '@/erp/common/api';
import { cancelPreGoods, preGoods, preGoodsList } from '@/features/locks/api';
import { getTradeGoodsList } from '@/features/market/api';
import * as sales from '@/features/sales/api';
import * as trade from '@/features/trade/api';
import { temporaryStockList } from '@/features/warehouses/api';
import { addressesOf } from '../address/records';
import { currentWorld } from '../server';
import { type People, picture, type Work } from './people';
import { type Ask, rowsOf } from './phone';

/** Locks, sales and what comes back of them, in the shop and among peers. */
export function sellingOf({ owner, staff, peer, desk, pick, any, anyOf, someone, inStock }: People): Work {
  const orderOf = (status: number) => anyOf(owner, sales.salesOrderList, { order_status: status });
  const afterSaleOf = (status: number) => anyOf(owner, sales.refundList, { order_status: status });
  const lockOf = (ask: Ask) => anyOf(ask, preGoodsList, { order_status: 0 });

  async function sell(ask: Ask) {
    // The count never exceeds the pieces available in the drawn row, and the line names that row's
    // warehouse and stock id, so availability and sale concern the same pieces.
    const { goods, row, count } = await inStock(ask);
    const line = { goods_code: goods.goods_code, goods_num: count, w_id: row.warehouse_id, stock_id: row.id };
    await ask(sales.createSaleOrder, {
      c_id: 1,
      order_source: 1 + pick(5),
      is_send: 1 + pick(2),
      goods_data: [{ ...line, order_reality_price: String(100 * (1 + pick(30_000))) }],
    });
  }

  // userId has to be the user behind the buyer's phone, since the address is read straight from
  // the world's records and not through the session. Without an address, 0 is sent.
  async function buy(buyer: Ask, userId: number) {
    const { data } = await buyer(getTradeGoodsList, { per_page: 50 });
    const [address] = addressesOf(currentWorld(), userId);
    const order = await buyer(trade.createOrderInside, {
      stock_code: [{ stock_code: any(data).stock_code, num: 1 }],
      address_id: address?.id ?? 0,
    });
    // One order in four is left without proof of payment, so that unpaid orders occur too.
    if (pick(4) > 0) await buyer(trade.uploadPaymentInfo, { ...order, payment_doc: picture });
  }
  // Type 1 lists the orders in which the asker buys, type 2 those in which they sell. Shipping
  // therefore looks under 2 and receiving under 1.
  const traded = (ask: Ask, type: 1 | 2, status: number) => anyOf(ask, trade.orderListInside, { type, status });

  return {
    sell: () => sell(someone()),
    'sell as a peer': () => sell(peer),
    'sell at the desk': () => sell(desk),
    'sell from a temporary warehouse': async () => {
      const { id: temporary_warehouse_id } = await anyOf(owner, temporaryStockList, {});
      const goods = await anyOf(owner, erpGoodsList, { temporary_warehouse_id, goods_status: 1 });
      const row = any((goods.goods_warehouse_stocks ?? []).filter((one) => one.available_stock_num));
      const line = { goods_code: goods.goods_code, goods_num: 1, w_id: row.warehouse_id, stock_id: row.id };
      await owner(sales.createSaleOrder, {
        c_id: 2,
        order_source: 1,
        is_send: 1,
        temporary_warehouse_id,
        goods_data: [{ ...line, order_reality_price: '500000' }],
      });
    },
    ship: async () => owner(sales.salesSendOrder, { order_no: (await orderOf(2)).order_no, express_type: 3 }),
    'close a sale': async () => owner(sales.closeSaleOrder, { order_no: (await orderOf(2)).order_no }),
    'delete a sale': async () => owner(sales.salesDelete, { order_no: (await orderOf(3)).order_no }),
    'take back': async () => {
      // Status 2 or 3 is drawn. The return covers from 1 to goods_num pieces and a refund from 0
      // up to the full price, both ends included: for 3 pieces at 500 that is 1 to 3 pieces and 0
      // to 500.
      const { order_no, goods_num, order_reality_price } = await orderOf(2 + pick(2));
      await someone()(sales.refundCreate, {
        order_no,
        refund_num: 1 + pick(goods_num),
        refund_money: pick(order_reality_price + 1),
        order_type: any([0, 1, 1] as const),
        refund_status: any([0, 0, 1] as const),
        order_way: any([0, 1] as const),
        remark: '',
      });
    },
    'receive a return': async () =>
      owner(sales.refundReceive, { order_no: (await afterSaleOf(0)).order_no, receive_image: picture }),
    refund: async () => {
      const waiting = await rowsOf(owner, sales.refundList, { order_status: 1 });
      // order_way is filtered here, on all rows read, because a single random row might be of the
      // other kind. The refund repeats the amount that the after-sale already holds.
      const { order_no, reality_refund_money: refund_money } = any(waiting.filter(({ order_way }) => order_way === 1));
      await owner(sales.refundRefund, { order_no, refund_money, refund_image: picture });
    },
    'close an after-sale': async () => owner(sales.refundClose, { order_no: (await afterSaleOf(pick(2))).order_no }),
    lock: async () => {
      // Phone and staff id are drawn as a pair, so the lock is reserved in the name that belongs
      // to the asker.
      const [ask, reserve_staff_id] = any([
        [owner, 1],
        [staff, 11],
        [peer, 2],
      ] as const);
      const { goods, row } = await inStock(ask);
      // Deposit and remainder add up to the price: 1000 + 4000 = 5000. 'sell a lock' later sends
      // the remainder as the lock lists it.
      const amounts = { reality_price: 5000, before_money: 1000, after_money: 4000 };
      const line = { goods_code: goods.goods_code, goods_num: 1, w_id: row.warehouse_id, stock_id: row.id };
      await ask(preGoods, {
        reserve_staff_id,
        c_id: 1,
        reserve_date: any([1, 3, 5]),
        remark: '',
        goods_data: [{ ...line, ...amounts }],
      });
    },
    unlock: async () => {
      const ask = any([owner, peer]);
      await ask(cancelPreGoods, { order_no: (await lockOf(ask)).order_no });
    },
    'sell a lock': async () => {
      const ask = any([owner, peer]);
      const { order_no, after_money } = await lockOf(ask);
      await ask(sales.preOpenOrder, { order_no, after_money, order_source: 1, is_send: 1 });
    },
    'buy from a peer': () => buy(owner, 1),
    'buy as a peer': () => buy(peer, 6),
    'ship to a peer': async () => {
      const seller = any([owner, peer]);
      await seller(trade.sendOutInside, { order_no: (await traded(seller, 2, 1)).order_no, deliver_type: 2 });
    },
    'receive from a peer': async () => {
      const buyer = any([owner, peer]);
      await buyer(trade.receiveGoodsInside, { order_no: (await traded(buyer, 1, 2)).order_no });
    },
  };
}
