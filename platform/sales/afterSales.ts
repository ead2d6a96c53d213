/*
 * Serves the after-sale desk: listing, counting and showing returns, opening them, receiving
 * goods, refunding, closing and deleting. An after-sale lives in its sale's `afterSales`, so
 * lookups yield the two as a pair and the changing calls take both. The handlers look up and check
 * first and leave most changes of state to the sales book and records.
 */
import { pick } from 'es-toolkit';
import { afterSaleStatus, refundWays, saleStatus } from '@/core/codes/sales';
import {
  refundClose,
  refundCreate,
  refundDelete,
  refundDetail,
  refundList,
  refundOrderCount,
  refundReceive,
  refundRefund,
} from '@/features/sales/api';
import { answer, page, refuseUnless } from '../answer';
import { staffNamed, staffOf } from '../standing';
import { refuseWhileCounted } from '../stockChecks/records';
import { closeAfterSale, receiveReturn } from './book';
import { workbenchSale } from './orders';
import {
  type AfterSale,
  afterSalesOf,
  amountOf,
  openAfterSale,
  ownAfterSale,
  payRefund,
  refundingNum,
  removeSale,
} from './records';
import { meets, soldGoods, warehouseOf } from './views';

/**
 * Demanded by all handlers here except the counts, which ask for no right, and deletion, which has
 * its own.
 */
const handling = { right: 'order_sale_return' } as const;

const common = (afterSale: AfterSale) => ({
  ...pick(afterSale, ['id', 'order_no', 'order_status', 'order_type', 'order_way', 'goods_num', 'created_at']),
  reality_refund_money: amountOf(afterSale),
});

answer(
  refundList,
  (query, { world, session }) => {
    // The sale's filters are applied to a copy of the after-sale with its computed `amount` added,
    // so a condition on the amount means the refund and not the sale's price.
    const rows = afterSalesOf(world, session.shopId)
      .filter(({ sale, afterSale }) => meets(world, query, sale, { ...afterSale, amount: amountOf(afterSale) }))
      .map(({ sale, afterSale }) => ({
        ...common(afterSale),
        refundUser: staffNamed(world, afterSale.staff_id),
        warehouse: warehouseOf(world, sale),
        goods: soldGoods(sale),
      }));
    return page(rows, query);
  },
  handling,
);

answer(refundOrderCount, (_, { world, session }) => {
  // The two counts cover the whole shop and ignore any filter set on the list.
  const count = (status: number) =>
    afterSalesOf(world, session.shopId).filter(({ afterSale }) => afterSale.order_status === status).length;
  return { return_goods: count(afterSaleStatus.awaitsGoods), refund: count(afterSaleStatus.awaitsRefund) };
});

answer(
  refundDetail,
  ({ order_no }, call) => {
    const { sale, afterSale } = ownAfterSale(call, order_no);
    return {
      ...common(afterSale),
      ...pick(afterSale, ['refund_status', 'updated_at', 'remark', 'receive_image']),
      refund_image: afterSale.paid?.refund_image ?? '',
      users: staffNamed(call.world, afterSale.staff_id),
      sales: { ...soldGoods(sale), goods_num: sale.goods_num, warehouse: warehouseOf(call.world, sale) },
    };
  },
  handling,
);

answer(
  refundCreate,
  ({ order_no, ...wish }, call) => {
    // Checked before opening, so a refusal during a stock count leaves no after-sale behind.
    refuseWhileCounted(call.world, workbenchSale(call, order_no).goods.id);
    // `staff_id` comes after the spread so that a value sent with the request can't replace the
    // caller's own. A caller without a staff record is stored as 0.
    openAfterSale(call, workbenchSale(call, order_no), { ...wish, staff_id: staffOf(call)?.id ?? 0 });
  },
  handling,
);

answer(
  refundReceive,
  ({ order_no, receive_image }, call) => {
    const { sale, afterSale } = ownAfterSale(call, order_no);
    receiveReturn(call, sale, afterSale, receive_image);
  },
  handling,
);

answer(
  refundRefund,
  ({ order_no, refund_image, refund_money }, call) => {
    const { sale, afterSale } = ownAfterSale(call, order_no);
    // Only refunds that the seller pays are settled here; the rest are refused before any money
    // moves.
    refuseUnless(afterSale.order_way === refundWays.bySeller, '该售后单由财务退款');
    payRefund(call, sale, afterSale, { amount: refund_money, refund_image });
  },
  handling,
);

answer(
  refundClose,
  ({ order_no }, call) => {
    const { sale, afterSale } = ownAfterSale(call, order_no);
    closeAfterSale(call, sale, afterSale);
  },
  handling,
);

answer(
  refundDelete,
  ({ order_no }, call) => {
    const { sale, afterSale } = ownAfterSale(call, order_no);
    // Compares codes by size, so it relies on every finished status being numbered from
    // `completed` upwards and every running one below it.
    refuseUnless(afterSale.order_status >= afterSaleStatus.completed, '进行中的售后单不能删除');
    // A closed after-sale is taken off its sale and the sale stays. A completed one goes on to the
    // checks below, because deleting it removes the whole sale.
    if (afterSale.order_status === afterSaleStatus.closed) {
      sale.afterSales = sale.afterSales.filter((other) => other !== afterSale);
      return;
    }
    // Removing the sale would take its other after-sales along, so none of them may still be under
    // way.
    refuseUnless(refundingNum(sale) === 0, '该订单还有进行中的售后，请先处理');
    // Without the order nobody would ship its other pieces.
    refuseUnless(sale.order_status > saleStatus.toShip, '该订单还有未发货的商品，请先发货或取消订单');
    removeSale(call.world, sale);
  },
  { right: 'order_return_delete' },
);
