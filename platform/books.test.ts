import { mapValues, pickBy, sumBy } from 'es-toolkit';
import { isOneOf } from '@/core/codes/isOneOf';
import { afterSaleStatus, saleStatus } from '@/core/codes/sales';
import { tradeStatus } from '@/core/codes/trade';
import type { Endpoint } from '@/core/request/endpoint';
import { genSign, randomText } from '@/core/request/signature';
import { erpGoodsList, getStockList } from '@/erp/common/api';
import * as consignment from '@/features/consignment/api';
import * as finance from '@/features/finance/api';
import { warehouseGoodsCount } from '@/features/goods/api';
import { erpAddGoods } from '@/features/inbound/api';
import { getGoodsList, getGoodsListCount } from '@/features/liteStock/api';
import { cancelPreGoods, lockGoodsCount, preGoods, preGoodsList } from '@/features/locks/api';
import { getTradeGoodsList } from '@/features/market/api';
import { getMineAllInformation } from '@/features/mine/api';
import * as sales from '@/features/sales/api';
import { getInOutCount, getInOutList, inOutBatchCreate, inOutCancelQuit } from '@/features/sellerReturns/api';
import { completeStockCheck, saveStockCheck, stockCheckGoodsList, stockCheckList } from '@/features/stockChecks/api';
import * as trade from '@/features/trade/api';
import { getBalanceDetail, getBalanceList } from '@/features/wallet/api';
import * as warehouses from '@/features/warehouses/api';
import {
  profileAnaly,
  saasGoodsData,
  statisticsSaleList,
  statisticsSaleWayList,
  workStatistics,
  workTodo,
} from '@/features/workbench/api';
import { addressesOf } from './address/records';
import { daysAgo, passTime } from './clock';
import { consignments } from './consignment/records';
import { platform } from './index';
import { balance, escrow, movementsOf } from './money';
import { type Sale, salesOf, figuresOf as takingsOf, unitCostOf } from './sales/records';
import { currentWorld } from './server';
import { openSession } from './sessions';
import { settings } from './settings';
import { tradeOrders } from './trade/records';
import type { Goods, World } from './world';

/** Plays one week again: `SEED=7 npm test -- platform/books`. */
const seeds: number[] = process.env.SEED ? process.env.SEED.split(',').map(Number) : [1, 2];

type Ask = <P extends object, R>(endpoint: Endpoint<P, R>, params: NoInfer<P>) => Promise<R>;

/** What a refused request ends with; anything else is a fault of the platform. */
class Refused extends Error {}

function phoneOf(userId: number, shopId: number): Ask {
  const staff =
    currentWorld().staff.find(
      (one) => one.staff_user_id === userId && one.boss_shop_id === shopId && !one.is_default,
    ) ?? null;
  const Authorization = `Bearer ${openSession({ userId, shopId, staff }).token}`;
  return async ({ method, path }, params) => {
    const given = pickBy(params as Record<string, unknown>, (value) => value != null);
    const stamp = { noncestr: randomText(16), timestamp: Math.floor(Date.now() / 1000) };
    const headers = {
      ...mapValues(stamp, String),
      Authorization,
      scenestr: genSign({ ...given, ...stamp }, settings.signingKey),
    };
    const query = method === 'get' ? `?${new URLSearchParams(mapValues(given, String))}` : '';
    const body = method === 'get' ? undefined : JSON.stringify(given);
    const response = await platform.request(settings.baseUrl + path.replace(/^\//, '') + query, {
      method: method.toUpperCase(),
      headers,
      body,
    });
    const reply = await response.json();
    if (reply.code !== 0) throw new Refused(`${path}: ${reply.message}`);
    return reply.data;
  };
}

const all = { page: 1, per_page: 2000 };
const picture = `${settings.baseUrl}pictures/place/counter.jpg`;

/** What people do in a week; each picks something that its own lists offer. */
function workOf(pick: (below: number) => number) {
  const any = <T>(rows: readonly T[]) => {
    if (rows.length === 0) throw new Refused('nothing to do');
    return rows[pick(rows.length)] as T;
  };
  const [owner, staff, peer, desk] = [phoneOf(1, 101), phoneOf(2, 101), phoneOf(6, 102), phoneOf(16, 107)] as const;
  const someone = () => any([owner, staff]);
  const rowsOf = async <P extends object, T>(ask: Ask, endpoint: Endpoint<P, { data: T[] }>, params: NoInfer<P>) =>
    (await ask(endpoint, { ...params, ...all })).data;

  const inStock = async (ask: Ask) => {
    const goods = any(await rowsOf(ask, erpGoodsList, { goods_status: 1 }));
    const row = any(
      (goods.goods_warehouse_stocks ?? []).filter(({ available_stock_num = 0 }) => available_stock_num > 0),
    );
    return { goods, row, count: 1 + pick(row.available_stock_num ?? 1) };
  };
  const saleOf = async (ask: Ask, order_status: number) =>
    any(await rowsOf(ask, sales.salesOrderList, { order_status }));

  async function sell(ask: Ask) {
    const { goods, row, count } = await inStock(ask);
    const line = { goods_code: goods.goods_code, goods_num: count, w_id: row.warehouse_id, stock_id: row.id };
    const order_reality_price = String(100 * (1 + pick(30_000)));
    await ask(sales.createSaleOrder, {
      c_id: 1,
      order_source: 1 + pick(5),
      is_send: 1 + pick(2),
      goods_data: [{ ...line, order_reality_price }],
    });
  }

  async function buy(buyer: Ask, userId: number) {
    const { data } = await buyer(getTradeGoodsList, { per_page: 50 });
    const { stock_code } = any(data);
    const [address] = addressesOf(currentWorld(), userId);
    const order = await buyer(trade.createOrderInside, {
      stock_code: [{ stock_code, num: 1 }],
      address_id: address?.id ?? 0,
    });
    if (pick(4) > 0) await buyer(trade.uploadPaymentInfo, { ...order, payment_doc: picture });
  }
  const traded = async (ask: Ask, type: 1 | 2, status: number) =>
    any(await rowsOf(ask, trade.orderListInside, { type, status }));

  const work: Record<string, () => Promise<unknown>> = {
    'book in': () => {
      const fen = String(100 * (1 + pick(20_000)));
      const isStandard = pick(3) === 0;
      return someone()(erpAddGoods, {
        category_id: 1,
        brand_id: 101,
        goods_title: '盘点样品',
        front_pic: picture,
        degree: 990,
        in_stock_type: isStandard ? 1 : 2,
        stock_num: isStandard ? '4' : '1',
        goods_type: isStandard ? 1 : 1 + pick(2),
        source: 2,
        customer_id: 2,
        is_recover: 1 + pick(2),
        warehouse_id: 1 + pick(3),
        ...{ cost_price: fen, peer_price: fen, agent_price: fen, retail_price: fen },
        goods_status_v2: 2,
        is_sync_trade: 1,
      });
    },
    sell: () => sell(someone()),
    'sell as a peer': () => sell(peer),
    'sell at the desk': () => sell(desk),
    ship: async () => owner(sales.salesSendOrder, { order_no: (await saleOf(owner, 2)).order_no, express_type: 3 }),
    'close a sale': async () => owner(sales.closeSaleOrder, { order_no: (await saleOf(owner, 2)).order_no }),
    'delete a sale': async () => owner(sales.salesDelete, { order_no: (await saleOf(owner, 3)).order_no }),
    'take back': async () => {
      const { order_no, goods_num, order_reality_price } = await saleOf(owner, 2 + pick(2));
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
    'receive a return': async () => {
      const { order_no } = any(await rowsOf(owner, sales.refundList, { order_status: 0 }));
      await owner(sales.refundReceive, { order_no, receive_image: picture });
    },
    refund: async () => {
      const { order_no, reality_refund_money: refund_money } = any(
        (await rowsOf(owner, sales.refundList, { order_status: 1 })).filter(({ order_way }) => order_way === 1),
      );
      await owner(sales.refundRefund, { order_no, refund_money, refund_image: picture });
    },
    'refund by finance': async () => {
      const { id, refund_money: amount } = any(await rowsOf(owner, finance.afterRefundList, { status: 0 }));
      await owner(finance.afterRefundPayment, { id, amount, payment_voucher: picture });
    },
    'close an after-sale': async () => {
      const { order_no } = any(await rowsOf(owner, sales.refundList, { order_status: pick(2) }));
      await owner(sales.refundClose, { order_no });
    },
    lock: async () => {
      const { goods, row } = await inStock(owner);
      const amounts = { reality_price: 5000, before_money: 1000, after_money: 4000 };
      const line = { goods_code: goods.goods_code, goods_num: 1, w_id: row.warehouse_id, stock_id: row.id };
      await owner(preGoods, {
        reserve_staff_id: 11,
        c_id: 2,
        reserve_date: 1 + pick(3),
        remark: '',
        goods_data: [{ ...line, ...amounts }],
      });
    },
    unlock: async () =>
      owner(cancelPreGoods, { order_no: any(await rowsOf(owner, preGoodsList, { order_status: 0 })).order_no }),
    'sell a lock': async () => {
      const { order_no, after_money } = any(await rowsOf(owner, preGoodsList, { order_status: 0 }));
      await owner(sales.preOpenOrder, { order_no, after_money, order_source: 1, is_send: 1 });
    },
    move: async () => {
      const from_w_id = 1 + pick(3);
      const {
        id,
        stock_code,
        stock_num = 0,
      } = any(await rowsOf(owner, erpGoodsList, { w_id: from_w_id, goods_status: 4 }));
      await owner(warehouses.transferStockBuild, {
        from_w_id,
        to_w_id: 1 + (from_w_id % 3),
        memo: '',
        goods_list: [{ id, goods_stock_code: stock_code, num: stock_num }],
      });
    },
    'take out': async () => {
      const { goods, row } = await inStock(owner);
      await owner(warehouses.createInOrOutStockOrder, {
        w_id: row.warehouse_id,
        goods_data: [{ goods_code: goods.goods_code, movement_num: 1 }],
        apply_staff_id: any([11, 12]),
        remark: '',
        movement_type: 2,
      });
    },
    'bring in': async () => {
      const { goods_code } = any(await rowsOf(owner, erpGoodsList, { w_id: 0 }));
      await owner(warehouses.createInOrOutStockOrder, {
        w_id: 1 + pick(3),
        goods_data: [{ goods_code, movement_num: 1 }],
        apply_staff_id: 11,
        remark: '',
        movement_type: 1,
      });
    },
    'give back': async () => {
      const { goods, row, count } = await inStock(owner);
      const line = {
        return_num: count,
        w_id: row.warehouse_id,
        goods_warehouse_stock_id: row.id,
        refund_amount_c: 100,
      };
      await owner(inOutBatchCreate, {
        c_id: goods.customer?.id ?? '',
        reason: '',
        is_refunded: 0,
        goods_type: goods.goods_type,
        goods_list: [line],
      });
    },
    'take a return back': async () =>
      owner(inOutCancelQuit, { id: any(await rowsOf(owner, getInOutList, { status: 1 })).id }),
    'consign to the chain': async () => {
      const { goods } = await inStock(owner);
      const { id } = await owner(consignment.createConsignmentOrder, {
        name: `第${pick(10_000)}批`,
        settle_price_field: 'peer_price',
        goods: [{ goods_id: goods.id, settle_price: 5000 }],
        ship_now: 0,
      });
      await owner(consignment.sendConsignment, { id, tracking_number: `SF${id}${pick(1e6)}`, express_company: 'jd' });
    },
    'sign at the desk': async () => {
      const { id } = any(await rowsOf(desk, consignment.salesGoodsListApi, { status: 1 }));
      await desk(consignment.salesReceiveApi, { id, sign_voucher: picture });
      await desk(consignment.salesStorageApi, { id });
    },
    'return from the desk': async () => {
      const { id } = any(await rowsOf(desk, consignment.selectGoodsApi, {}));
      await desk(consignment.salesReturnCreateApi, { goods_id: [id], shop_id: 101 });
      const order = any(await rowsOf(owner, consignment.getConsignmentReturnList, { status: 0 }));
      await owner(consignment.consignmentReturnConfirm, { id: order.id });
      const sent = { return_voucher: picture, tracking_number: `SF${pick(1e9)}` };
      await desk(consignment.salesReturnSendApi, { id: order.id, ...sent });
    },
    count: () =>
      owner(saveStockCheck, {
        check_type: 1,
        check_staff_ids: '1,11',
        warehouse_ids: String(1 + pick(3)),
        category_ids: '158',
      }),
    'end a count': async () =>
      owner(completeStockCheck, { id: any(await rowsOf(owner, stockCheckList, { status: 0 })).id }),
    'buy from a peer': () => buy(owner, 1),
    'buy as a peer': () => buy(peer, 6),
    'ship to a peer': async () => {
      const seller = any([owner, peer]);
      const { order_no } = await traded(seller, 2, 1);
      await seller(trade.sendOutInside, { order_no, deliver_type: 2 });
    },
    'receive from a peer': async () => {
      const buyer = any([owner, peer]);
      await buyer(trade.receiveGoodsInside, { order_no: (await traded(buyer, 1, 2)).order_no });
    },
  };
  return { work, phones: { owner, staff, peer, desk } };
}

type Counted = [shown: unknown, listed: unknown];

/** Each figure beside what it counts or sums. */
async function figuresOf(ask: Ask): Promise<Record<string, Counted>> {
  const total = async <P extends object>(endpoint: Endpoint<P, { total?: number }>, params: NoInfer<P>) =>
    (await ask(endpoint, { page: 1, per_page: 1, ...params })).total ?? 0;
  const period = { start_time: daysAgo(400).slice(0, 10), end_time: daysAgo(0).slice(0, 10) };
  const shopwide = { show_type: 2, ...period } as const;
  const unpaid = { recover_status: 1, goods_type: 1 };
  const found: Record<string, Counted> = {};

  const todo = await ask(workTodo, { show_type: 2, start_time: '', end_time: '' });
  found.回收未打款 = [todo.recovery_count, await total(erpGoodsList, unpaid)];
  found.退回待退款 = [todo.refund_not_pay_count, await total(getInOutList, { status: 1 })];
  found.锁单中 = [todo.reserve_count, await total(preGoodsList, { order_status: 0 })];
  found.锁单超时 = [todo.reserve_timeout, await total(preGoodsList, { order_status: 0, is_timeout: 1 })];
  found.订单待发货 = [todo.orders_count, await total(sales.salesOrderList, { order_status: 2 })];
  found.发货超时 = [todo.orders_timeout, await total(sales.salesOrderList, { order_status: 2, is_send_timeout: 1 })];
  found.售后待退货 = [todo.refund_gooods_count, await total(sales.refundList, { order_status: 0 })];
  found.售后待退款 = [todo.refund_pay_count, await total(sales.refundList, { order_status: 1 })];

  const counts = await ask(sales.salesOrderCount, {});
  found.待发货 = [counts.send, todo.orders_count];
  found.售后中 = [counts.refunding, await total(sales.salesOrderList, { order_status: 2, is_refunding: 1 })];
  found.退货单 = [(await ask(getInOutCount, {})).wait_refund_count, todo.refund_not_pay_count];
  const locked = (await ask(preGoodsList, { order_status: 0, ...all })).data;
  found.锁定件数 = [
    (await ask(lockGoodsCount, { order_status: 0 })).lock_goods_stock_count,
    sumBy(locked, ({ goods_num }) => goods_num),
  ];
  for (const [name, count, list] of [
    ['退款单', finance.afterRefundListCount, finance.afterRefundList],
    ['回收打款', finance.getFinanceRecycleCount, finance.getFinanceRecycleList],
  ] as const) {
    const { status_0, status_1 } = await ask(count, {});
    found[name] = [
      [status_0, status_1],
      [await total(list, { status: 0 }), await total(list, { status: 1 })],
    ];
  }

  const houses = (await ask(getStockList, all)).data;
  const stock = await ask(warehouseGoodsCount, {});
  found.库存 = [stock.total_stock_num, sumBy(houses, ({ goods_count = 0 }) => goods_count)];
  found.店铺库存 = [(await ask(saasGoodsData, {})).num, stock.total_stock_num];
  for (const { id, name, goods_count, on_way_num } of houses) {
    found[`${name}件数`] = [goods_count, (await ask(warehouseGoodsCount, { w_id: id })).total_stock_num];
    found[`${name}在途`] = [
      on_way_num,
      await total(warehouses.inTransitGoodsList, { w_id: id, sort_order: 'desc', sort_field: 'created_at' }),
    ];
  }
  for (const { id, should_num = 0, actual_check_num } of (await ask(stockCheckList, { status: 0, ...all })).data) {
    const rows = [{ is_check: 0 }, { is_check: 1, status: 1 }, { is_check: 1, status: 2 }];
    const [open = 0, even = 0, loss = 0] = await Promise.all(
      rows.map((query) => total(stockCheckGoodsList, { warehouse_check_id: id, ...query })),
    );
    found[`盘点 ${id}`] = [
      [should_num, actual_check_num],
      [open + even + loss, even + loss],
    ];
  }
  found.可入库 = [sumBy(houses, ({ on_way_num = 0 }) => on_way_num), await total(erpGoodsList, { w_id: 0 })];

  const sorted = async (count: object | undefined, list: (status: number) => Promise<number>, first = 0) => {
    const shown = Object.values(count ?? {});
    return [shown, await Promise.all(shown.map((_, place) => list(place + first)))] as Counted;
  };
  const { getConsignmentListCount, getConsignmentList, getConsignmentGoodsListCount } = consignment;
  found.寄出单 = await sorted(await ask(getConsignmentListCount, {}), (status) =>
    total(getConsignmentList, { status }),
  );
  const consigned = (await ask(getConsignmentGoodsListCount, {})).status_count;
  found.寄卖商品 = await sorted(
    consigned,
    (status) => total(consignment.getConsignmentGoodsList as typeof consignment.salesStockListApi, { status } as never),
    1,
  );
  found.退回单 = await sorted(await ask(consignment.getConsignmentReturnListCount, {}), (status) =>
    total(consignment.getConsignmentReturnList, { status }),
  );
  found.寄卖结款 = await sorted(
    await ask(finance.getConsignPaymentCount, {}),
    (status) => total(finance.consignPaymentList, { status }),
    1,
  );
  const lite = await ask(getGoodsListCount, {});
  const liteTabs = [1, 2, 0, 3].map((status) => total(getGoodsList, { status }));
  found.简易库存 = [Object.values(lite), await Promise.all(liteTabs)];

  const orders = (await ask(sales.salesOrderList, all)).data;
  for (const { order_no } of orders) {
    const { cost, profit, order_reality_price } = await ask(sales.saleOrderDetail, { order_no });
    found[`成本加毛利 ${order_no}`] = [Number(cost) + Number(profit), order_reality_price];
  }

  const sums = await ask(workStatistics, shopwide);
  const kept = [sums.orders_sale_num, sums.orders_sale_money, sums.orders_profit];
  for (const [name, ranking] of [
    ['员工排行', statisticsSaleList],
    ['途径排行', statisticsSaleWayList],
  ] as const) {
    const rows = await ask(ranking, shopwide);
    const sum = (key: 'sale_num' | 'sale_money' | 'profit') => sumBy(rows, (row) => Number(row[key]));
    found[name] = [kept, [sum('sale_num'), sum('sale_money'), sum('profit')]];
  }
  const analysis = await ask(profileAnaly, { begin_at: period.start_time, end_at: period.end_time });
  found.经营分析 = [kept, [analysis.num, analysis.deal_price, analysis.profit_price]];
  const listed = await ask(sales.salesListCount, {});
  found.订单合计 = [kept.slice(1), [listed.orders_sale_money, listed.profit]];

  const mine = await ask(getMineAllInformation, {});
  const open = async (type: 1 | 2) => {
    const states = [0, 1, 2, 6].map((status) => total(trade.orderListInside, { type, status }));
    return sumBy(await Promise.all(states), (count) => count);
  };
  found.卖出订单 = [mine.sell_order_count, await open(2)];
  found.买入订单 = [mine.buy_order_count, await open(1)];
  for (const type of [0, 1] as const) {
    const { stay_pay, seller_deliver, buyer_deliver, appeal } = await ask(trade.orderCountInside, { type });
    const states = [0, 1, 2, 6].map((status) => total(trade.orderListInside, { type: type ? 1 : 2, status }));
    found[type ? '买入标签' : '卖出标签'] = [
      [stay_pay, seller_deliver, buyer_deliver, appeal],
      await Promise.all(states),
    ];
  }
  const money = await ask(getBalanceList, all);
  found.余额 = [
    (await ask(getBalanceDetail, {})).balance,
    Math.round(sumBy(money.detailList ?? [], ({ transAmount }) => Number(transAmount) * 100)),
  ];
  return found;
}

const differing = (figures: Record<string, Counted>) =>
  pickBy(figures, ([shown, listed]) => shown === undefined || JSON.stringify(shown) !== JSON.stringify(listed));

/** Sold pieces that no order of the shop explains: those of the first samples. */
function unexplained(world: World, goods: Goods) {
  const { lines, transfers } = consignments(world);
  const consigned = [...lines, ...transfers.flatMap((transfer) => transfer.lines)].filter(
    (line) => line.goods === goods,
  );
  return (
    goods.sold_num -
    sumBy(salesOf(world, goods.shop_id), (sale) => (sale.goods === goods ? sale.goods_num - sale.returned_num : 0)) -
    sumBy(consigned, ({ copy }) => copy?.sold_num ?? 0)
  );
}

/** Until money goes back to the buyer, an order has cost what all its pieces have. */
const costsTooLittle = (sale: Sale) =>
  sale.order_status !== saleStatus.closed &&
  sale.afterSales.every(({ paid, order_status }) => !paid && order_status !== afterSaleStatus.completed) &&
  takingsOf(sale).cost !== unitCostOf(sale) * sale.goods_num;

test.each(seeds)('after each day of work every figure is that of its list, seed %i', async (seed: number) => {
  let state = seed * 7919;
  const pick = (below: number) => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
  const world = currentWorld();
  const { work, phones } = workOf(pick);
  const atFirst = new Map(world.goods.map((goods) => [goods, unexplained(world, goods)]));
  const done = new Map(Object.keys(work).map((name) => [name, 0]));
  const refusals: string[] = [];

  for (let day = 1; day <= 7; day += 1) {
    for (let turn = 0; turn < 30; turn += 1) {
      const name = [...done.keys()][pick(done.size)] as string;
      try {
        await work[name]?.();
        done.set(name, (done.get(name) ?? 0) + 1);
      } catch (error) {
        if (!(error instanceof Refused)) throw error;
        refusals.push(`${name}: ${error.message}`);
      }
    }
    passTime(24 * 3600);
    for (const [name, ask] of Object.entries(phones)) {
      if (name !== 'staff') expect({ day, name, ...differing(await figuresOf(ask)) }).toEqual({ day, name });
    }
    expect(world.shops.flatMap(({ id }) => salesOf(world, id)).filter(costsTooLittle)).toEqual([]);
    const lost = world.goods.filter((goods) => unexplained(world, goods) !== (atFirst.get(goods) ?? 0));
    expect(lost.map(({ id, shop_id }) => `${shop_id}: ${id}`)).toEqual([]);
    for (const order of tradeOrders(world)) {
      const held = sumBy(movementsOf(world, escrow(order.order_no)), ({ amount }) => amount);
      const isHeld = isOneOf(order.status, [tradeStatus.toShip, tradeStatus.shipped, tradeStatus.atCentre]);
      expect([order.order_no, held > 0, held < 0]).toEqual([order.order_no, isHeld, false]);
    }
    expect(movementsOf(world, balance(1)).every(({ left }) => left >= 0)).toBe(true);
  }
});
