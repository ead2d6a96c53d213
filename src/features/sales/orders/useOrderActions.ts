/*
 * Decides where the taps on an order lead. Orders of the trade channel go to the trade screens
 * under their `trade_order_no`, all others to the sales screens under `order_no`. Shipping has to
 * pass `mayShip` first, and the caller's `callback` is handed on to whatever opens.
 */
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { eventWithUserId } from '@/core/analytics';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { orderDetailInside } from '@/features/trade/api';
import { canBePaid, openShipping } from '@/features/trade/shared/shipping';
import { channels, type SaleOrderRow } from '../types';

type Order = Pick<SaleOrderRow, 'order_no' | 'order_source' | 'trade_order_no' | 'refunding_num'>;

/**
 * Tells the user the reason itself, so a caller just stops on false. Pieces in after-sale are
 * checked first, which spares the permission request.
 */
async function mayShip({ refunding_num }: Order) {
  if (refunding_num) ToastBox.show('发货异常，当前订单有正在售后中的商品！');
  else if (await hasPermisson('order_sale_delivery')) return true;
  else noPermissionToast();
  return false;
}

/** The ways from an order to its detail and to its shipping; `callback` hears of changes made there. */
export function useOrderActions(callback: () => void) {
  const page = usePage();

  async function shipTradeOrder(order_no: string) {
    // Without a payable account the detail isn't requested, and without a reply nothing opens.
    const reply = (await canBePaid(page)) && (await succeed(orderDetailInside({ order_no, loading: true })));
    // `order_no` comes after the spread so that it wins over a field of that name in the reply.
    if (reply) openShipping(page, { ...reply.data, order_no }, { callback });
  }

  return {
    ship: useLockFn(async (order: Order) => {
      if (!(await mayShip(order))) return;
      if (order.order_source === channels.trade) return shipTradeOrder(order.trade_order_no ?? '');
      eventWithUserId('Erp.App.order_sale_delivery');
      openPage(page, 'SendOrderPage', { order_no: order.order_no, callback });
    }),
    showDetail({ order_no, order_source, trade_order_no = '' }: Order) {
      if (order_source === channels.trade)
        skipPage(page, 'OrderDetailInsidePage', { order_no: trade_order_no, callback });
      else skipPage(page, 'SaleOrderDetailPage', { order_no, callback });
    },
  };
}
