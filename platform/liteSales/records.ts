/*
 * Ties the simple sales book to the common sale and after-sale records. Returns are written as
 * ordinary after-sales and read back from there, while order types live in a map keyed by sale id.
 * Building that map for a world also fills the simple shop with its sample goods and sales.
 */
import { afterSaleStatus, afterSaleTypes, refundStatus, refundWays, saleStatus } from '@/core/codes/sales';
import { daysAgo } from '../clock';
import type { Actor } from '../history';
import { records } from '../records';
import { amountOf, openAfterSale, openSale, receiveReturn, refundedNum, type Sale } from '../sales/records';
import { sampleGoods } from '../world';

export const liteShopId = 105;
/** Sales of the simple book name no channel. */
export const otherChannel = 7;

/** Takes the goods back and refunds at once, as a small seller does. */
export function returnSale(actor: Actor, sale: Sale, wish: { amount: number; reason: string; at: string }) {
  // Covers all pieces not yet refunded: 3 sold with 1 already refunded gives 2. The sale is
  // thereby wholly returned, which is what finalRefund looks for. The after-sale is opened as paid
  // and the goods are received in the same call.
  const afterSale = openAfterSale(actor, sale, {
    refund_num: sale.goods_num - refundedNum(sale),
    refund_money: wish.amount,
    order_type: afterSaleTypes.returnAndRefund,
    refund_status: refundStatus.paid,
    order_way: refundWays.bySeller,
    remark: wish.reason,
    staff_id: sale.sale_staff_id,
    at: wish.at,
  });
  receiveReturn(actor, sale, afterSale, '', wish.at);
}

/** The after-sale that gave the last piece back. */
export const finalRefund = (sale: Sale) =>
  refundedNum(sale) === sale.goods_num
    ? sale.afterSales.findLast(({ order_status }) => order_status === afterSaleStatus.completed)
    : undefined;

/**
 * Gives undefined while any piece is still with the buyer, so callers can spread the result
 * without a check.
 */
export function returnOf(sale: Sale) {
  const refund = finalRefund(sale);
  return (
    refund && {
      refund_price: amountOf(refund),
      refund_reason: refund.remark,
      refund_time: refund.created_at.slice(0, 10),
    }
  );
}

/** The order types of the sales that were written in the simple book; the sales themselves stand with all others. */
export const orderTypes = records(
  (world) => {
    const staff = world.staff.find(({ boss_shop_id }) => boss_shop_id === liteShopId);
    sampleGoods(world, 1855, { shop_id: liteShopId, days: 3 });
    sampleGoods(world, 255, { shop_id: liteShopId, days: 1, offered: 'trade' });
    const samples = [
      { id: 455, days: 12, type: 2, name: '林晓彤', returned: '尺寸不合适' },
      { id: 755, days: 5, type: 1, name: '拾光名品' },
      { id: 1055, days: 0, type: 2, name: '陈思远' },
    ];
    const types = new Map<number, number>();
    for (const { id, days, type, name, returned } of samples) {
      const goods = sampleGoods(world, id, { shop_id: liteShopId, days: 40 });
      // Opened with a world but no session, as no user is asking here. Type 1 sells at the peer
      // price, the other type at the retail price.
      const sale = openSale(
        { world },
        {
          goods,
          order_source: otherChannel,
          order_status: saleStatus.shipped,
          order_reality_price: type === 1 ? goods.peer_price : goods.retail_price,
          created_at: daysAgo(days),
          sale_staff_id: staff?.id,
          express_name: name,
          express_phone: `1390000${String(id).padStart(4, '0')}`,
          express_address: '福建省厦门市思明区演武西路 182 号',
          leave_bottom_img: goods.replenish_pic,
        },
      );
      // Keyed by the id of the sale just opened, not by the sample's own id, which serves the
      // goods and the phone number.
      types.set(sale.id, type);
      // Only a sample with a reason is returned, and three days after its sale: sold 12 days ago,
      // returned 9 days ago.
      if (returned)
        returnSale({ world }, sale, { amount: sale.order_reality_price, reason: returned, at: daysAgo(days - 3) });
    }
    return types;
  },
  { early: true },
);
