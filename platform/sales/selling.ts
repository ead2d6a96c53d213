/*
 * Writes sale orders from the seller's forms: from stock, from a lock, or for goods taken in at
 * the same moment. It also edits orders and the cost of goods. The forms share `saleOf` for their
 * common fields, and each new order goes through `openSale`, which moves the stock and announces
 * the sale. Amounts are checked before the first record is changed, because these handlers contain
 * no step that would undo a half-finished change.
 */
import { pick, sumBy } from 'es-toolkit';
import { lockStatus, saleStatus } from '@/core/codes/sales';
import { replyCodes } from '@/core/request/codes';
import {
  createSaleOrder,
  editSaleOrder,
  inboundWithOpenOrder,
  preOpenOrder,
  requestBatchEditCost,
} from '@/features/sales/api';
import type { SaleFields, StockErrorReply } from '@/features/sales/types';
import { answer, type Call, Refusal, refuseUnless } from '../answer';
import { writeHistory } from '../history';
import { ownLock } from '../locks/records';
import { byId, found } from '../records';
import { staffOf } from '../standing';
import { addGoods, lackingMoves, ownGoods } from '../stock';
import { refuseWhileCounted } from '../stockChecks/records';
import { ownTemporary, ownWarehouse, piecesIn } from '../warehouses/records';
import type { Goods } from '../world';
import { checkFen, claimedMoney, timeOf } from './book';
import { receiverKeys, workbenchSale } from './orders';
import { openSale, refundingNum } from './records';

const selling = { right: 'order_sale_create' } as const;

/**
 * An order marked as sent here becomes shipped without a `shipped_at`; only `shipSale` sets that.
 * The edit below relies on this difference to decide whether the state may still change.
 */
const saleOf = (call: Call, fields: SaleFields) => ({
  ...pick(fields, [...receiverKeys, 'order_source', 'remark']),
  sub_shop_id: fields.sub_shop_id,
  sale_staff_id: fields.sale_staff_id ?? staffOf(call)?.id ?? 0,
  sales_time: timeOf(fields.sales_time),
  order_status: fields.is_send === 2 ? saleStatus.shipped : saleStatus.toShip,
});

/**
 * Customers with shop id 0 are open to every shop; others only to their own. Without an id,
 * customer 1 is taken.
 */
const customerId = ({ world, session }: Call, c_id = 1) =>
  found(
    world.customers.find(({ id, shop_id }) => id === c_id && [0, session.shopId].includes(shop_id)),
    '客户不存在',
  ).id;

answer(
  createSaleOrder,
  ({ goods_data, temporary_warehouse_id, authorize_id, leave_bottom_img, ...fields }, call) => {
    const { world, session } = call;
    refuseUnless(goods_data.length > 0, '请选择商品');
    const c_id = customerId(call, fields.c_id);
    for (const { w_id } of goods_data) ownWarehouse(call, w_id);
    // Goods that aren't found stay `undefined` in their row, so that the reply can name every
    // failing row at once.
    const rows = goods_data.map((row) => ({
      ...row,
      goods: world.goods.find(({ shop_id, goods_code }) => shop_id === session.shopId && goods_code === row.goods_code),
    }));
    // `stock_id` travels with each move so that a lacking one can be traced back to its row in the
    // form.
    const moves = rows.flatMap(({ goods, w_id, goods_num, stock_id }) =>
      goods
        ? [
            {
              stock_id,
              goods_id: goods.id,
              warehouse_id: w_id,
              count: goods_num,
              from: 'sellable',
              to: 'sold',
            } as const,
          ]
        : [],
    );
    const temporary = temporary_warehouse_id ? ownTemporary(call, temporary_warehouse_id) : undefined;
    // Goods that were added to the form beside those of the temporary warehouse are sold from stock.
    const holds = (goods: Goods) => Boolean(temporary?.lines.has(goods.id));
    // Adds up all rows of the same goods. Two rows of 2 pieces each exceed a temporary warehouse
    // that holds 3, though either alone would fit.
    const asked = (goods: Goods) => sumBy(rows, (row) => (row.goods === goods ? row.goods_num : 0));
    const beyondTemporary = rows.filter(
      ({ goods }) => temporary && goods && holds(goods) && asked(goods) > piecesIn(temporary, goods),
    );
    // Type 1 marks goods that the shop doesn't have, type 2 too few pieces.
    const error_data: StockErrorReply['error_data'] = [
      ...rows.filter(({ goods }) => !goods).map(({ stock_id }) => ({ stock_id, type: 1 })),
      ...[...lackingMoves(world, moves), ...beyondTemporary].map(({ stock_id }) => ({ stock_id, type: 2 })),
    ];
    if (error_data.length > 0) throw new Refusal(replyCodes.piecesLacking, '部分商品无法开单', { error_data });
    // Text that isn't a number becomes `NaN`, which `checkFen` refuses. This runs over all rows
    // before the first order is written.
    for (const row of rows) checkFen(Number(row.order_reality_price));
    refuseWhileCounted(world, ...moves.map(({ goods_id }) => goods_id));

    // Each row becomes an order of its own: three rows give three order numbers with the same
    // customer and receiver.
    for (const { goods_code, goods_num, w_id, order_reality_price } of rows) {
      const goods = ownGoods(call, { goods_code });
      openSale(call, {
        ...saleOf(call, fields),
        ...(holds(goods) && { sale_type: 2, temporary_warehouse_id }),
        authorize_id,
        leave_bottom_img,
        c_id,
        goods,
        goods_num,
        w_id,
        order_reality_price: Number(order_reality_price),
      });
    }
  },
  selling,
);

answer(
  editSaleOrder,
  ({ order_no, authorize_id, leave_bottom_img = '', ...fields }, call) => {
    const sale = workbenchSale(call, order_no);
    const price = Number(fields.order_reality_price);
    // The state is split off so that it can't slip in with `changes`; `status` decides it instead.
    const { order_status, ...changes } = saleOf(call, fields);
    // An order that is unpaid, or that has left with a shipment, keeps its state.
    const status = sale.order_status === saleStatus.unpaid || sale.shipped_at ? sale.order_status : order_status;
    refuseUnless(sale.order_status !== saleStatus.closed, '该订单已关闭');
    checkFen(price);
    // While an after-sale is open, the receiver, remark and similar fields can still be edited,
    // but the price and state must stay the same.
    refuseUnless(
      refundingNum(sale) === 0 || (price === sale.order_reality_price && status === sale.order_status),
      '售后中的订单不能修改成交价或发货状态',
    );
    // Counts promised refunds as well as paid ones: with 3000 paid and 2000 promised, the price
    // can't go below 5000.
    refuseUnless(price >= claimedMoney(sale), '成交价不能低于已退款金额');
    // `sales_time` has to follow `changes`, where `saleOf` has filled in the present time. With
    // the old time as base, a new day keeps the old time of day, and no day keeps the old time
    // entirely.
    Object.assign(sale, changes, {
      order_status: status,
      sales_time: timeOf(fields.sales_time, sale.sales_time),
      authorize_id,
      leave_bottom_img,
      order_reality_price: price,
    });
  },
  selling,
);

answer(
  preOpenOrder,
  ({ order_no, after_money, ...fields }, call) => {
    const lock = ownLock(call, order_no);
    refuseUnless(
      lock.order_status === lockStatus.inForce,
      lock.order_status === lockStatus.sold ? '该锁单已开单' : '该锁单已关闭',
    );
    checkFen(after_money);
    refuseWhileCounted(call.world, lock.goods_id);
    // The pieces leave the locked count, not the sellable one, since the lock had set them aside.
    // The price joins both payments: 20000 before and 80000 after make 100000.
    const sale = openSale(call, {
      ...saleOf(call, fields),
      ...pick(lock, ['c_id', 'goods_num', 'w_id', 'leave_bottom_img']),
      goods: ownGoods(call, { id: lock.goods_id }),
      from: 'locked',
      order_reality_price: lock.before_money + after_money,
      lock: pick(lock, ['remark', 'staff_id', 'created_at']),
    });
    // Comes after `openSale` because it needs the order number. From here on the check above
    // refuses a second order from this lock.
    Object.assign(lock, {
      order_status: lockStatus.sold,
      reality_after_money: after_money,
      sale_order_no: sale.order_no,
    });
  },
  selling,
);

answer(
  inboundWithOpenOrder,
  (params, call) => {
    const { world, session } = call;
    const { order_reality_price, source = 0 } = params;
    const cost_price = Number(params.cost_price);
    checkFen(cost_price);
    checkFen(order_reality_price);
    const c_id = customerId(call, params.c_id);
    const category = byId(world.categories, params.category_id, '类目不存在');
    const brand = world.brands.find(({ id }) => id === params.brand_id);
    // An own brand must belong to the session's shop. Unlike the category, a brand that isn't
    // found is simply left out.
    const ownBrand = world.ownBrands.find(
      ({ id, shop_id }) => id === params.erp_brand_id && shop_id === session.shopId,
    );
    const keeper = world.staff.find(({ id }) => id === params.staff_id) ?? staffOf(call);
    const goods = addGoods(call, {
      ...pick(params, ['goods_title', 'front_pic', 'replenish_pic', 'category_id', 'degree', 'goods_type']),
      shop_id: session.shopId,
      category: pick(category, ['id', 'name']),
      ...(brand && { brand_id: brand.id, brand: pick(brand, ['id', 'name']) }),
      ...(ownBrand && { erp_brand_id: ownBrand.id, erp_brand: { id: ownBrand.id, name: ownBrand.chinese_brand_name } }),
      source,
      source_name: ['其他', '同行', '散客'][source] ?? '',
      staff: keeper ? pick(keeper, ['id', 'staff_name']) : null,
      cost_price,
      retail_price: order_reality_price,
    });
    // No count or warehouse is passed, so `writeSale` sells one piece from the warehouse of the
    // new goods. The remark comes from `order_remark` and replaces the one picked by `saleOf`.
    const { order_no } = openSale(call, {
      ...saleOf(call, params),
      sale_type: 1,
      remark: params.order_remark,
      leave_bottom_img: params.leave_bottom_img,
      c_id,
      goods,
      order_reality_price,
    });
    return { order_no };
  },
  selling,
);

answer(
  requestBatchEditCost,
  ({ goods_data }, call) => {
    // All goods are looked up and all amounts checked before anything is written, so one bad row
    // leaves every cost as it was.
    const changes = goods_data.map(({ id, cost_price }) => ({
      goods: ownGoods(call, { id }),
      fen: Number(cost_price),
    }));
    for (const { fen } of changes) checkFen(fen);
    for (const { goods, fen } of changes) {
      if (goods.cost_price === fen) continue;
      writeHistory(call, goods, { entry: '编辑商品' }, ['开单时修改了成本价']);
      // Sales that hold this goods object and have no `cost_price` of their own read the cost from
      // it, so the profit of earlier orders changes as well.
      goods.cost_price = fen;
    }
  },
  { right: 'goods_cost_price' },
);
