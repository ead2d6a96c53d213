/*
 * Pairs the numbers that the app shows in its summaries with the lists, sums or other figures that
 * have to give the same result. Nothing is requested while the lines are built: each is a function
 * that waits for an Ask, and differing in compare.ts runs them for one person at a time. On the
 * left of a pair stands a field of the answer, on the right the way to count it afresh. Lines for
 * the whole shop are constants gathered in ofShop; those that depend on a member of staff, a phone
 * number or the date are functions.
 */
import { sumBy } from 'es-toolkit';
import { mineInfoAction } from '@/core/api';
import { erpGoodsList, getCustomerList, getStockList, goodsLocationList, salesCustomerListApi } from '@/erp/common/api';
import * as consignment from '@/features/consignment/api';
import { getCustomerListCount } from '@/features/customers/api';
import * as finance from '@/features/finance/api';
import { requestPledgeGoodsCount, requestPledgeGoodsList, warehouseGoodsCount } from '@/features/goods/api';
import { syncGoodsCount, tradeGoodsList, tradeGoodsListCount } from '@/features/listings/api';
import { getGoodsList, getGoodsListCount } from '@/features/liteStock/api';
import { lockGoodsCount, preGoodsList } from '@/features/locks/api';
import { getShopDetail, getShopGoodsList, getShopList } from '@/features/market/api';
import { getMyCardWithExpiredate } from '@/features/membership/api';
import { getMineAllInformation } from '@/features/mine/api';
import * as sales from '@/features/sales/api';
import { getInOutCount, getInOutList } from '@/features/sellerReturns/api';
import * as checks from '@/features/stockChecks/api';
import { orderCountInside, orderListInside } from '@/features/trade/api';
import { getBalanceDetail, getBalanceList } from '@/features/wallet/api';
import * as warehouses from '@/features/warehouses/api';
import * as workbench from '@/features/workbench/api';
import { daysAgo } from '../clock';
import { salesOf, takenBackNum } from '../sales/records';
import { currentWorld } from '../server';
import { answerOf, each, figures, type Line, length, row, sum, together } from './compare';
import { all } from './phone';

/** The lists count a piece as dealt with also when its buyer keeps it and gets a part of the price back. */
function takenBack(orderNo: string) {
  // Read at the moment of counting and not kept, so the result fits the state that the rows came
  // from.
  const world = currentWorld();
  const sale = world.shops.flatMap(({ id }) => salesOf(world, id)).find(({ order_no }) => order_no === orderNo);
  // A number without a sale takes nothing off, and the row counts with its full goods_num.
  return sale ? takenBackNum(sale) : 0;
}

const unpaid = { recover_status: 1, goods_type: 1 };

/** The first cards of the workbench, for the whole shop (2) or the asker (1), whose lists `staff_id` then narrows. */
export function work(show_type: 1 | 2, staff_id?: number): Line[] {
  // The lists below are asked without dates, so a period put here would have to go into their
  // queries too.
  const ever = { show_type, start_time: '', end_time: '' };
  // With show_type 1 the answer depends on who asks, so staff_id has to be the asker's own: the
  // test passes 1 for the owner and 11 for the staff. Without staff_id the key stays undefined,
  // which JSON.stringify drops, so askOnce can share these answers with the same counts in orders.
  // The last figure counts pieces: an order of 3 with 1 taken back adds 2.
  return [
    figures(answerOf(workbench.workTodo, ever), {
      recovery_count: length(erpGoodsList, { ...unpaid, ...{ staff_id } }),
      refund_not_pay_count: length(getInOutList, { status: 1, staff_id }),
      reserve_count: length(preGoodsList, { order_status: 0, reserve_staff_id: staff_id }),
      reserve_timeout: length(preGoodsList, { order_status: 0, reserve_staff_id: staff_id, is_timeout: 1 }),
      orders_count: length(sales.salesOrderList, { order_status: 2, staff_id }),
      orders_timeout: length(sales.salesOrderList, { order_status: 2, staff_id, is_send_timeout: 1 }),
      refund_gooods_count: length(sales.refundList, { order_status: 0, staff_id }),
      refund_pay_count: length(sales.refundList, { order_status: 1, staff_id }),
    }),
    figures(answerOf(workbench.workStatistics, ever), {
      orders_sale_num: sum(
        sales.salesOrderList,
        { order_status: '1,2,3', staff_id },
        ({ order_no, goods_num }) => goods_num - takenBack(order_no),
      ),
    }),
  ];
}

/**
 * Some figures count entries and others add up a field of the rows: three locks with a goods_num
 * of 2 each make a lock_goods_stock_count of 6, not 3. The four lock sums keep one query, equal to
 * that of the answer, because a different filter on either side would compare different locks. The
 * buy_num of the customers is checked again in inCharge, there against the pieces sold by the
 * staff.
 */
const orders: Line[] = [
  figures(answerOf(sales.salesOrderCount), {
    send: length(sales.salesOrderList, { order_status: 2 }),
    refunding: length(sales.salesOrderList, { order_status: 2, is_refunding: 1 }),
  }),
  figures(answerOf(sales.refundOrderCount), {
    return_goods: length(sales.refundList, { order_status: 0 }),
    refund: length(sales.refundList, { order_status: 1 }),
  }),
  figures(answerOf(getInOutCount), { wait_refund_count: length(getInOutList, { status: 1 }) }),
  figures(answerOf(lockGoodsCount, { order_status: 0 }), {
    lock_goods_stock_count: sum(preGoodsList, { order_status: 0 }, (lock) => lock.goods_num),
    lock_goods_deposit_amount: sum(preGoodsList, { order_status: 0 }, (lock) => lock.before_money),
    total_retail: sum(preGoodsList, { order_status: 0 }, (lock) => lock.order_reality_price),
    reality_after_money: sum(preGoodsList, { order_status: 0 }, (lock) => lock.after_money),
  }),
  figures(answerOf(getCustomerListCount), {
    customer_num: length(getCustomerList, {}),
    recycle_num: sum(getCustomerList, {}, (customer) => customer.goods_count),
    buy_num: sum(getCustomerList, {}, (customer) => customer.order_count),
  }),
];

/**
 * In orderListInside type 2 holds what the shop sells and type 1 what it buys, while
 * orderCountInside wants 0 for selling and 1 for buying, hence the conversion. The totals in
 * getMineAllInformation cover four statuses: lists of 1, 0, 2 and 1 orders make 4. A used card
 * adds nothing to coupon_ident. Each shop's goods_num is checked both in its row and in its
 * detail, against the same list.
 */
const trade: Line[] = [
  figures(answerOf(getBalanceDetail), {
    // Written out by hand because sum expects an array or rows under data, and these lie in
    // detailList.
    async balance(ask) {
      const { detailList } = await ask(getBalanceList, all);
      // Each amount is rounded after the change to hundredths, since 19.99 * 100 gives
      // 1998.9999999999998 and the exact comparison in differing would fail. No movements give 0.
      return sumBy(detailList, ({ transAmount }) => Math.round(Number(transAmount) * 100));
    },
  }),
  figures(answerOf(mineInfoAction), {
    coupon_ident: sum(getMyCardWithExpiredate, { cards_type: 1 }, ({ is_use, count }) => (is_use ? 0 : count)),
  }),
  figures(answerOf(getMineAllInformation), {
    sell_order_count: together([0, 1, 2, 6].map((status) => length(orderListInside, { type: 2, status }))),
    buy_order_count: together([0, 1, 2, 6].map((status) => length(orderListInside, { type: 1, status }))),
  }),
  ...([2, 1] as const).map((type) =>
    figures(answerOf(orderCountInside, { type: type === 1 ? 1 : 0 }), {
      stay_pay: length(orderListInside, { type, status: 0 }),
      seller_deliver: length(orderListInside, { type, status: 1 }),
      buyer_deliver: length(orderListInside, { type, status: 2 }),
      appeal: length(orderListInside, { type, status: 6 }),
    }),
  ),
  each(getShopList, {}, ({ id: shop_id, ...shop }) => [
    figures(row(`shop ${shop_id}`, shop), { goods_num: length(getShopGoodsList, { shop_id }) }),
    figures(answerOf(getShopDetail, { shop_id }), { goods_num: length(getShopGoodsList, { shop_id }) }),
  ]),
];

/**
 * The number in a key such as status_0 is the status its list is asked for. Two pairs break the
 * pattern: the recycle transfers filter by transfer_status, and the consign payments use 1 for
 * unpaid and 2 for paid.
 */
const payments: Line[] = [
  figures(answerOf(finance.afterRefundListCount), {
    status_0: length(finance.afterRefundList, { status: 0 }),
    status_1: length(finance.afterRefundList, { status: 1 }),
  }),
  figures(answerOf(finance.getFinanceRecycleCount), {
    status_0: length(finance.getFinanceRecycleList, { status: 0 }),
    status_1: length(finance.getFinanceRecycleList, { status: 1 }),
  }),
  figures(answerOf(finance.requestRecycleTransferListStatistics), {
    status_0: length(finance.requestRecycleTransferList, { transfer_status: 0 }),
    status_1: length(finance.requestRecycleTransferList, { transfer_status: 1 }),
  }),
  figures(answerOf(finance.getConsignPaymentCount), {
    unpaid_count: length(finance.consignPaymentList, { status: 1 }),
    paid_count: length(finance.consignPaymentList, { status: 2 }),
  }),
];

/**
 * Narrows the goods list to what the stock totals count, alone or together with a warehouse or
 * position.
 */
const inStock = { goods_status: 4 };
/**
 * Goes to the count and to both lists, so the two sides look at the same goods; data_missing then
 * splits the lists into ready (4) and lacking (3).
 */
const unlisted = { goods_status: 1, is_sync_trade: 0, w_id: 1 };
/**
 * The order does not change a total. The const assertion keeps both words as literal types instead
 * of plain strings.
 */
const newest = { sort_order: 'desc', sort_field: 'created_at' } as const;

/**
 * One goods record can stand for several pieces, so amounts are multiplied by stock_num: a
 * cost_price of 1250 with 2 pieces adds 25 to total_cost_price, which is divided by 100, while
 * retail prices are not. In getGoodsListCount the keys are not the statuses: 3 belongs to status 0
 * and 4 to status 3. Where each walks through a list, the id is renamed to the parameter that the
 * inner queries expect. Temporary warehouses add up temp_warehouse_stock_num and leave out the
 * goods_status filter.
 */
const stock: Line[] = [
  figures(answerOf(warehouseGoodsCount), {
    total_stock_num: sum(getStockList, { is_all: 1 }, (house) => house.goods_count),
    total_cost_price: sum(erpGoodsList, inStock, (goods) => (Number(goods.cost_price) * goods.stock_num) / 100),
  }),
  figures(answerOf(erpGoodsList, { per_page: 1 }), {
    pending_goods_type_count: length(erpGoodsList, { is_to_be_updated: 1, update_type: 1 }),
    pending_source_count: length(erpGoodsList, { is_to_be_updated: 1, update_type: 2 }),
  }),
  figures(answerOf(workbench.saasGoodsData), {
    num: sum(erpGoodsList, inStock, (goods) => goods.stock_num),
    retail_price: sum(erpGoodsList, inStock, (goods) => Number(goods.retail_price) * goods.stock_num),
  }),
  figures(answerOf(getGoodsListCount), {
    1: length(getGoodsList, { status: 1 }),
    2: length(getGoodsList, { status: 2 }),
    3: length(getGoodsList, { status: 0 }),
    4: length(getGoodsList, { status: 3 }),
  }),
  figures(answerOf(tradeGoodsListCount, { get_source: 'trade' }), {
    all: length(tradeGoodsList, { get_source: 'trade' }),
    up: length(tradeGoodsList, { get_source: 'trade', goods_status_v2: 2 }),
    down: length(tradeGoodsList, { get_source: 'trade', goods_status_v2: 1 }),
  }),
  figures(answerOf(syncGoodsCount, unlisted), {
    ready: length(erpGoodsList, { ...unlisted, data_missing: 4 }),
    lacking: length(erpGoodsList, { ...unlisted, data_missing: 3 }),
  }),
  figures(answerOf(requestPledgeGoodsCount), {
    available_stock_num: sum(requestPledgeGoodsList, {}, (goods) => goods.stock_num),
    cost_price: sum(requestPledgeGoodsList, {}, (goods) => (Number(goods.cost_price) * goods.stock_num) / 100),
  }),
  each(getStockList, {}, ({ id: w_id, ...house }) => [
    figures(row(house.name, house), {
      goods_count: sum(erpGoodsList, { ...inStock, w_id }, (goods) => goods.stock_num),
      on_way_num: length(warehouses.inTransitGoodsList, { w_id, ...newest }),
    }),
    figures(answerOf(warehouses.getTransitGoodsStaffCount, { w_id }), {
      staff_count: sum(warehouses.getTransitGoodsStaffList, { w_id }, () => 1),
    }),
    each(warehouses.getTransitGoodsStaffList, { w_id }, ({ staff_id, ...staff }) => [
      figures(row(`${house.name} ${staff.staff_name}`, staff), {
        in_transit_count: length(warehouses.inTransitGoodsList, { w_id, apply_staff_id: staff_id, ...newest }),
      }),
    ]),
  ]),
  each(goodsLocationList, {}, ({ id: position_id, ...position }) => [
    figures(row(position.name, position), {
      goods_count: sum(erpGoodsList, { ...inStock, position_id }, (goods) => goods.stock_num),
    }),
    figures(answerOf(warehouses.positionGoodsListCount, { position_id }), {
      stock_num: sum(erpGoodsList, { ...inStock, position_id }, (goods) => goods.stock_num),
      retail_price: sum(
        erpGoodsList,
        { ...inStock, position_id },
        (goods) => Number(goods.retail_price) * goods.stock_num,
      ),
    }),
  ]),
  each(warehouses.temporaryStockList, {}, ({ id: temporary_warehouse_id, ...temporary }) => [
    figures(row(temporary.name, temporary), {
      goods_stock_num: sum(erpGoodsList, { temporary_warehouse_id }, (goods) => goods.temp_warehouse_stock_num),
    }),
    figures(answerOf(warehouses.temporaryGoodsCount, { temporary_warehouse_id }), {
      stock_num: sum(erpGoodsList, { temporary_warehouse_id }, (goods) => goods.temp_warehouse_stock_num),
    }),
  ]),
  each(checks.erpStockWarningList, {}, (warning) => [
    figures(row(`warning ${warning.id}`, warning), {
      goods_count: sum(checks.erpWarningGoodsList, { records_id: warning.id }, (goods) => goods.stock_num),
    }),
  ]),
];

/** What a stock check has counted, in whichever of its summaries. */
const counting = [0, 1].map((status) =>
  each(checks.stockCheckList, { status }, (check) => {
    const goods = { warehouse_check_id: check.id };
    // The three lists do not overlap, so they can be added up: 4 pieces not yet checked, 5 found
    // and 1 missing give a should_num of 10 and an actual_check_num of 6.
    const not_check_num = length(checks.stockCheckGoodsList, { ...goods, is_check: 0 });
    const exist_num = length(checks.stockCheckGoodsList, { ...goods, is_check: 1, status: 1 });
    // Needs is_check 1 as well, which keeps pieces still to be checked apart from those found
    // missing.
    const not_exist_num = length(checks.stockCheckGoodsList, { ...goods, is_check: 1, status: 2 });
    // The same counts have to appear in the row of the check and in two separate answers. The last
    // one is asked with is_check 1, so not_check_num is not compared there.
    return [
      figures(row(check.check_name, check), {
        should_num: together([not_check_num, exist_num, not_exist_num]),
        actual_check_num: together([exist_num, not_exist_num]),
        exist_num,
        not_exist_num,
      }),
      figures(answerOf(checks.checkDetailStatistics, goods), { not_check_num, exist_num, not_exist_num }),
      figures(answerOf(checks.checkGoodsListCount, { ...goods, is_check: 1 }), { exist_num, not_exist_num }),
    ];
  }),
);

/**
 * Orders and returns are counted by the step they have reached, goods by what became of them. A
 * key such as 'status_count.sold' reads sold within the status_count record. Adding 1 for each row
 * counts the rows themselves instead of relying on a total in the answer. The total_cost_price has
 * no status filter, so sold, settled and returned lines belong to it too.
 */
const consigned: Line[] = [
  figures(answerOf(consignment.getConsignmentListCount), {
    wait_send: length(consignment.getConsignmentList, { status: 0 }),
    wait_sign: length(consignment.getConsignmentList, { status: 1 }),
    wait_confirm: length(consignment.getConsignmentList, { status: 2 }),
    in_stock: length(consignment.getConsignmentList, { status: 3 }),
  }),
  figures(answerOf(consignment.getConsignmentReturnListCount), {
    wait: length(consignment.getConsignmentReturnList, { status: 0 }),
    wait_delivery: length(consignment.getConsignmentReturnList, { status: 1 }),
    returned: length(consignment.getConsignmentReturnList, { status: 2 }),
  }),
  figures(answerOf(consignment.getConsignmentGoodsListCount), {
    total_cost_price: sum(consignment.getConsignmentGoodsList, {}, (line) => line.settle_price),
    'status_count.on_sale': sum(consignment.getConsignmentGoodsList, { status: 1 }, () => 1),
    'status_count.locked': sum(consignment.getConsignmentGoodsList, { status: 2 }, () => 1),
    'status_count.sold': sum(consignment.getConsignmentGoodsList, { status: 3 }, () => 1),
    'status_count.settled': sum(consignment.getConsignmentGoodsList, { status: 4 }, () => 1),
    'status_count.returned': sum(consignment.getConsignmentGoodsList, { status: 5 }, () => 1),
  }),
  ...[0, 1].map((type) =>
    each(consignment.sentTosaleList, { type }, ({ id: transfer_id, ...transfer }) => [
      figures(row(transfer.name, transfer), {
        // 5 and 6 stay in the list as deleted.
        stock_num: sum(
          consignment.sendToSaleGoods,
          { transfer_id, transfer_status: '1,2,3,4' },
          (line) => line.transfer_stock_num,
        ),
      }),
    ]),
  ),
];

/** What the desk holds for a private person with that phone number. */
export const leftAtDesk = (phone: string): Line =>
  figures(answerOf(consignment.consignCount, { phone }), {
    1: length(consignment.consignGoodsList, { phone, status: 1 }),
    2: length(consignment.consignGoodsList, { phone, status: 2 }),
    3: length(consignment.consignGoodsList, { phone, status: 3 }),
    5: sum(consignment.consignGoodsList, { phone, status: 3 }, (goods) => goods.actual_price),
  });

/**
 * Sent with the count as well as with the lists, so both sides cover the same part of the desk's
 * stock.
 */
const source = 'psa_shop';

/**
 * The desk's side of consigning, which the test adds for the desk alone. Statuses 1 to 5 run from
 * on sale to returned, first for the whole stock and then for each customer. There
 * customer_shop_id becomes shop_id, the name that the stock list filters by; its five counts are
 * compared with the customer's own row.
 */
export const atDesk: Line[] = [
  figures(answerOf(consignment.salesGoodsCountApi), {
    wait_sign: length(consignment.salesGoodsListApi, { status: 1 }),
    wait_confirm: length(consignment.salesGoodsListApi, { status: 2 }),
    in_stock: length(consignment.salesGoodsListApi, { status: 3 }),
  }),
  figures(answerOf(consignment.salesReturnCountApi), {
    wait: length(consignment.salesReturnListApi, { status: 0 }),
    wait_delivery: length(consignment.salesReturnListApi, { status: 1 }),
    returned: length(consignment.salesReturnListApi, { status: 2 }),
  }),
  figures(answerOf(consignment.salesStockCountApi, { source }), {
    total_cost_price: sum(consignment.salesStockListApi, { source }, (line) => line.settle_price),
    'status_count.on_sale': length(consignment.salesStockListApi, { source, status: 1 }),
    'status_count.locked': length(consignment.salesStockListApi, { source, status: 2 }),
    'status_count.sold': length(consignment.salesStockListApi, { source, status: 3 }),
    'status_count.settled': length(consignment.salesStockListApi, { source, status: 4 }),
    'status_count.returned': length(consignment.salesStockListApi, { source, status: 5 }),
  }),
  each(salesCustomerListApi, {}, ({ customer_shop_id: shop_id, ...customer }) => [
    figures(row(customer.name, customer), {
      on_sale_count: length(consignment.salesStockListApi, { source, shop_id, status: 1 }),
      locked_count: length(consignment.salesStockListApi, { source, shop_id, status: 2 }),
      sold_count: length(consignment.salesStockListApi, { source, shop_id, status: 3 }),
      settled_count: length(consignment.salesStockListApi, { source, shop_id, status: 4 }),
      returned_count: length(consignment.salesStockListApi, { source, shop_id, status: 5 }),
    }),
  ]),
];

/** Longer ago than any sample. */
const first = () => daysAgo(360).slice(0, 10);
/**
 * A function and not a constant, because passTime moves the clock while the test runs; a date kept
 * from loading would shut out later sales.
 */
const today = () => daysAgo(0).slice(0, 10);

/** What has been sold, in whichever of the summaries for those in charge. */
export function inCharge(): Line[] {
  // The same period is needed twice, as the endpoints name its ends differently: start_time and
  // end_time here, begin_at and end_at in range.
  const shopwide = { show_type: 2, start_time: first(), end_time: today() };
  const range = { begin_at: first(), end_at: today() };
  const { statisticsSaleList, statisticsSaleWayList, statisticsRecoveryList, empAnaly } = workbench;
  // These three totals over the staff are reused in several answers below, which ties those
  // answers to one another as well as to the table.
  const num = sum(statisticsSaleList, shopwide, (staff) => staff.sale_num);
  const money = sum(statisticsSaleList, shopwide, (staff) => staff.sale_money);
  const profit = sum(statisticsSaleList, shopwide, (staff) => staff.profit);
  // The name orders_sale_num has two meanings: workStatistics adds up sale_num over the ways of
  // selling, while salesListCount counts orders. Keys that begin with '0.' read the first element
  // of an answer that is a list. The figures of profileAnaly are checked twice, against the sales
  // table and against empAnaly, so both tables have to agree; there '12.50' yuan becomes 1250
  // before it is added.
  return [
    figures(answerOf(workbench.workStatistics, shopwide), {
      orders_sale_num: sum(statisticsSaleWayList, shopwide, (way) => way.sale_num),
      orders_sale_money: sum(statisticsSaleWayList, shopwide, (way) => way.sale_money),
      orders_profit: sum(statisticsSaleWayList, shopwide, (way) => way.profit),
      goods_recovery_num: sum(statisticsRecoveryList, shopwide, (staff) => staff.recovery_num),
      goods_recovery_money: sum(statisticsRecoveryList, shopwide, (staff) => staff.recovery_money),
    }),
    figures(answerOf(workbench.profileAnaly, range), { num, deal_price: money, profit_price: profit }),
    figures(answerOf(workbench.produceOrderAnaly, range), { '0.num': num, '0.deal_price': money }),
    figures(answerOf(sales.salesListCount), {
      orders_sale_num: length(sales.salesOrderList, { order_status: '1,2,3' }),
      orders_sale_money: money,
      profit,
    }),
    figures(answerOf(getCustomerListCount), { buy_num: num }),
    figures(answerOf(workbench.produceInAnaly, range), {
      '0.num': sum(workbench.productInTrendAnaly, range, ({ value }) => value),
      '0.peer_price': sum(workbench.productInMoneyTrendAnaly, range, ({ value }) => value),
    }),
    // The table of the staff is in yuan.
    figures(answerOf(workbench.profileAnaly, range), {
      num: sum(empAnaly, range, (staff) => staff.num),
      deal_price: sum(empAnaly, range, (staff) => Math.round(Number(staff.deal_price) * 100)),
      profit_price: sum(empAnaly, range, (staff) => Math.round(Number(staff.profit_price) * 100)),
    }),
    each(sales.salesOrderList, {}, ({ order_no }) => [
      figures(answerOf(sales.saleOrderDetail, { order_no }), {
        // Here the price is held against two other fields of the same answer: cost and profit must
        // make it up. The request equals the one for the shown figure, so askOnce sends it once.
        async order_reality_price(ask) {
          const { cost, profit } = await ask(sales.saleOrderDetail, { order_no });
          // Number makes the plus an addition even for text: '80' and '20' give 100, not '8020'.
          return Number(cost) + Number(profit);
        },
      }),
    ]),
  ];
}

/**
 * Has to stand below the constants it spreads, which cannot be read before they are set. The lines
 * keep no answers, so the same array serves every day and every asker.
 */
export const ofShop = [...orders, ...trade, ...payments, ...stock, ...counting, ...consigned];
