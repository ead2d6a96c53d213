import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { getMyShopDetail, getUserCertification } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { orderDetailInside } from '@/features/trade/api';
import { askUser } from '@/ui/dialog/askUser';
import { colors } from '@/ui/theme';
import { channels, type SaleOrderRow } from '../types';

type Order = Pick<SaleOrderRow, 'order_no' | 'order_source' | 'trade_order_no' | 'refunding_num'>;

async function mayShip({ refunding_num }: Order) {
  if (refunding_num) ToastBox.show('发货异常，当前订单有正在售后中的商品！');
  else if (await hasPermisson('order_sale_delivery')) return true;
  else noPermissionToast();
  return false;
}

/** The ways from an order to its detail and to its shipping; `callback` hears of changes made there. */
export function useOrderActions(callback: () => void) {
  const page = usePage();

  /** The market pays into the owner's receiving account, so that has to be there first. */
  async function canBePaid() {
    const isOwner = await SessionStore.isBoss();
    const ask = isOwner ? getMyShopDetail : getUserCertification;
    const reply = await succeed<{ is_open_account?: number }>(ask({ loading: true }));
    if (!reply) return false;
    if (Number(reply.data?.is_open_account) === 1) return true;
    if (isOwner) {
      askUser({
        title: '提示',
        content: '暂未绑定收款账户，请先前往绑定收款账户',
        confirmText: '绑定收款账户',
        confirmColor: colors.accent,
        handleConfirm: () => openPage(page, 'Setting'),
      });
    } else {
      ToastBox.show('主账号未绑定收款账户，无法发货！');
    }
    return false;
  }

  async function shipTradeOrder(order_no: string) {
    const reply = (await canBePaid()) && (await succeed(orderDetailInside({ order_no, loading: true })));
    if (!reply) return;
    const [line] = reply.data?.merchant_goods_order_detail ?? [];
    if (!line?.ident_type_detection) return openPage(page, 'SendOutPage', { order_no, callback });
    const order_id = line.merchant_goods_order_detection?.physical_detection_order?.id;
    if (order_id) openPage(page, 'QOSendCommercialView', { order_id, type: 'merchat', callback });
    else ToastBox.show('鉴定订单尚未生成，请稍后再试');
  }

  return {
    ship: useLockFn(async (order: Order) => {
      if (!(await mayShip(order))) return;
      if (order.order_source === channels.trade) return shipTradeOrder(order.trade_order_no ?? '');
      eventWithUserId('Erp.App.order_sale_delivery');
      skipPage(page, 'SendOrderPage', { order_no: order.order_no, callback });
    }),
    showDetail({ order_no, order_source, trade_order_no = '' }: Order) {
      if (order_source === channels.trade)
        skipPage(page, 'OrderDetailInsidePage', { order_no: trade_order_no, callback });
      else skipPage(page, 'SaleOrderDetailPage', { order_no, callback });
    },
  };
}
