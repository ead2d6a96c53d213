/*
 * Answers the calls of the simple sales book: listing and showing sales, noting a new one, editing
 * it and recording its return. The book stores no rows of its own; each is worked out from the
 * common sale records, and only the order type is kept beside them. Writing calls turn the form
 * into sale fields, checking as they go, before they touch the sale. Sales of the trade channel
 * can be read here but not changed.
 */
import { orderBy } from 'es-toolkit';
import { liteSaleStatus, saleStatus } from '@/core/codes/sales';
import {
  editKDRecordAction,
  recordGoodsDetail,
  recordGoodsSale,
  recordRefundAction,
  saasOrderList,
} from '@/features/liteSales/api';
import type { SaasSaleRecord, SaleFields } from '@/features/liteSales/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { hasRole, needOrdinaryShop, needRole } from '../liteStock/records';
import { takeOffMarket } from '../market/records';
import { byId, hasWord } from '../records';
import { checkFen, timeOf } from '../sales/book';
import { openSale, type Sale, salesOf } from '../sales/records';
import { staffNamed, staffOf } from '../standing';
import { ownGoods } from '../stock';
import { refuseWhileCounted } from '../stockChecks/records';
import { finalRefund, orderTypes, otherChannel, returnOf, returnSale } from './records';

/**
 * Sales with this order_source are shown as order type 4 and turned away by changeable.
 */
const tradeChannel = 6;

/** An order that was closed without a refund was never a sale. */
const bookOf = ({ world, session }: Call) =>
  salesOf(world, session.shopId).filter((sale) => sale.order_status !== saleStatus.closed || finalRefund(sale));

/**
 * Looks only in the shop's book, so another shop's sale, or an order closed without a refund,
 * counts as not found.
 */
const ownRecord = (call: Call, id: number) => byId(bookOf(call), id, '订单不存在');

/** This book has one text for what the workbench keeps as a region and an address. */
const regionOf = ({ express_area }: Sale) => express_area.replaceAll('-', '');

function recordOf(call: Call, sale: Sale): SaasSaleRecord {
  const { world } = call;
  const { stock_code, goods_title, front_pic, peer_price, cost_price, ...goods } = sale.goods;
  // Undefined unless every piece came back. Spread after refund_price: 0 below, it then adds
  // nothing; otherwise it overrides that 0. into_price is divided by 100 while deal_price is not:
  // a price of 500000 with 200000 refunded gives an into_price of 3000 beside a deal_price of
  // 500000.
  const returned = returnOf(sale);
  return {
    id: sale.id,
    status: returned ? liteSaleStatus.returned : liteSaleStatus.sold,
    order_type: sale.order_source === tradeChannel ? 4 : (orderTypes(world).get(sale.id) ?? 3),
    order_num: sale.trade_order_no ?? sale.order_no,
    sales_time: sale.sales_time.slice(0, 10),
    into_price: (sale.order_reality_price - (returned?.refund_price ?? 0)) / 100,
    deal_price: sale.order_reality_price,
    cost_price: hasRole(call, 'cost') ? (sale.cost_price ?? cost_price) * sale.goods_num : '-',
    refund_price: 0,
    ...returned,
    staff: staffNamed(world, sale.sale_staff_id),
    sales_customer_name: sale.express_name,
    customer_phone: sale.express_phone,
    delivery_address: regionOf(sale) + sale.express_address,
    remark: sale.remark,
    single_photo: sale.leave_bottom_img,
    detail: [
      {
        stock_code,
        goods_title,
        front_pic,
        peer_price,
        goods: { deleted_at: 'deleted_at' in goods ? String(goods.deleted_at) : '' },
      },
    ],
  };
}

answer(
  saasOrderList,
  ({ search, start_at = '', end_at = '9', sort_by = 'sales_time', sort = 'desc', ...query }, call) => {
    needRole(call, 'sell');
    // Rows are built before they are filtered, because status, order type and staff exist in this
    // form only on the finished row. The default bounds '' and '9' enclose every date text that
    // starts with a year such as 1999 or 2030.
    const rows = bookOf(call)
      .map((sale) => recordOf(call, sale))
      .filter(({ detail, sales_time = '', ...row }) => {
        const words = [row.order_num, row.sales_customer_name, detail?.[0]?.goods_title, detail?.[0]?.stock_code];
        const pairs = [
          [query.status, row.status],
          [query.order_type, row.order_type],
          [query.employee_id, row.staff?.id],
        ];
        // Both date bounds are inclusive, and an asked value that is empty or 0 does not filter.
        return (
          sales_time >= start_at &&
          sales_time <= end_at &&
          hasWord(search, ...words) &&
          pairs.every(([asked, held]) => !asked || asked === held)
        );
      });
    // Rows without a refund time sort as empty text. Times are cut to the day, so id settles the
    // order within one day.
    const timeOf = (row: SaasSaleRecord) => (sort_by === 'refund_time' ? row.refund_time : row.sales_time) ?? '';
    return page(orderBy(rows, [timeOf, 'id'], [sort === 'asc' ? 'asc' : 'desc']), query);
  },
);

answer(recordGoodsDetail, ({ id }, call) => recordOf(call, ownRecord(call, id)));

/** What the form says of a new sale, or of the one that is edited. */
function noted(call: Call, given: SaleFields, cost = 0, sale?: Sale) {
  checkFen(cost);
  const { employee_id } = given;
  // The employee must belong to the asker's shop, not merely exist in the world.
  const isStaff = call.world.staff.some((one) => one.id === employee_id && one.boss_shop_id === call.session.shopId);
  refuseUnless(!employee_id || isStaff, '员工不存在');
  // The staff and cost keys are left out when no employee is given or the asker lacks the cost
  // role, so an edit keeps the old values. The form gives the cost of the whole sale but the sale
  // keeps it per piece, rounded: 1000 for 3 pieces is stored as 333 and later shown as 999.
  return {
    sales_time: timeOf(given.sales_time, sale?.sales_time),
    remark: given.remark,
    express_name: given.sales_customer_name,
    express_phone: given.customer_phone,
    express_area: '',
    express_address: given.delivery_address,
    leave_bottom_img: given.single_photo,
    ...(employee_id && { sale_staff_id: employee_id }),
    ...(hasRole(call, 'cost') && { cost_price: Math.round(cost / (sale?.goods_num ?? 1)) }),
  } satisfies Partial<Sale>;
}

answer(recordGoodsSale, ({ goods_data: [line], ...given }, call) => {
  needRole(call, 'sell');
  needOrdinaryShop(call);
  // Also catches a missing line, since undefined > 0 is false; the code below relies on line being
  // there.
  refuseUnless(line?.deal_price > 0, '请输入正确的成交价');
  const goods = ownGoods(call, line);
  refuseUnless(goods.available_stock_num > 0, '该商品已售出或已锁定');
  refuseWhileCounted(call.world, goods.id);
  // The asker's staff id stands before the noted fields, so an employee chosen in the form wins.
  const sale = openSale(call, {
    sale_staff_id: staffOf(call)?.id,
    ...noted(call, given, line.cost_price),
    goods,
    w_id: goods.goods_warehouse_stocks.find((row) => row.available_stock_num > 0)?.warehouse_id,
    order_source: otherChannel,
    order_status: saleStatus.shipped,
    order_reality_price: line.deal_price,
  });
  // The sale itself has no place for this type; without the entry recordOf would show it as 3.
  orderTypes(call.world).set(sale.id, given.order_type ?? 1);
  return { id: sale.id };
});

function changeable(call: Call, id: number) {
  needRole(call, 'sell');
  const sale = ownRecord(call, id);
  refuseUnless(sale.order_source !== tradeChannel, '线上销售订单请在订单详情中处理');
  return sale;
}

answer(editKDRecordAction, ({ id, goods_data: [line], refund_reason, ...given }, call) => {
  const sale = changeable(call, id);
  // Runs before any change, so a refused employee or cost leaves the sale untouched.
  const fields = noted(call, given, line.cost_price, sale);
  const refund = finalRefund(sale);
  // The refund can be corrected only once it is paid. A missing refund_price becomes -1 rather
  // than 0, so it is not taken for a refund of nothing, and both copies of the amount are changed
  // together.
  if (refund?.paid) {
    const amount = line.refund_price ?? -1;
    checkFen(amount);
    refuseUnless(amount <= sale.order_reality_price, '退款金额不能超过成交价');
    Object.assign(refund, { refund_money: amount, remark: refund_reason ?? '', paid: { ...refund.paid, amount } });
  }
  // Has to be read before the assignment below, because the noted fields empty express_area. With
  // the area 'A-B' and the new text 'ABxyz', the area is kept and the address becomes 'xyz'. If
  // the text starts differently, the area stays empty and the whole text is the address;
  // Object.assign ignores the false.
  const region = regionOf(sale);
  const isSameRegion = given.delivery_address.startsWith(region);
  const address = { express_area: sale.express_area, express_address: given.delivery_address.slice(region.length) };
  Object.assign(sale, fields, isSameRegion && address);
  if (given.order_type) orderTypes(call.world).set(id, given.order_type);
});

answer(recordRefundAction, ({ id, refund_data: [line], refund_reason, refund_time }, call) => {
  const sale = changeable(call, id);
  refuseUnless(!finalRefund(sale), '该订单已退货');
  // Compared by identity: the sale may still hold goods that have left the world's list, and those
  // cannot be taken back.
  refuseUnless(call.world.goods.includes(sale.goods), '该商品已被删除');
  refuseWhileCounted(call.world, sale.goods.id);
  returnSale(call, sale, { amount: line.refund_price, reason: refund_reason, at: timeOf(refund_time) });
  // Comes after the return, so goods that were just given back do not stay listed.
  takeOffMarket(call, sale.goods);
});
