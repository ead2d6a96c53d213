import { afterSaleStatus, refundWays, saleStatus } from '@/core/codes/sales';
import { MainButton } from '@/ui/MainButton';
import { isCourier } from '../rules';
import { channels, type SaleOrderRow } from '../types';

export type CardActions = Partial<
  Record<
    'onTapDetail' | 'onTapSend' | 'onTapInsideSend' | 'onTapExpress' | 'onTapQuitMoney' | 'onTapReceive',
    () => unknown
  >
>;

const button = (title: string, onPress?: () => unknown, kind: 'blue' | 'outlined' = 'outlined') => (
  <MainButton isSmall kind={kind} title={title} onPress={() => onPress?.()} />
);

/** The one button that the state of a sale order calls for, if any. */
export function ButtonView({ item, ...actions }: CardActions & { item: SaleOrderRow }) {
  const { order_status, order_source, express_type } = item;
  if (order_status === saleStatus.toShip && order_source === channels.trade)
    return button('去贸易发货', actions.onTapInsideSend, 'blue');
  if (order_status === saleStatus.toShip) return button('去发货', actions.onTapSend);
  if (order_status === saleStatus.shipped && isCourier(express_type)) return button('发货物流', actions.onTapExpress);
  return order_status === saleStatus.closed ? button('查看详情', actions.onTapDetail) : null;
}

interface AfterSaleState {
  order_status: number;
  order_way?: number;
}

/** The same for an after-sale. */
export function ButtonViewAfterSale({ item, ...actions }: CardActions & { item: AfterSaleState }) {
  if (item.order_status === afterSaleStatus.awaitsGoods) return button('确认收货', actions.onTapReceive);
  if (item.order_status === afterSaleStatus.awaitsRefund && item.order_way === refundWays.bySeller)
    return button('确认退款', actions.onTapQuitMoney);
  return button('查看详情', actions.onTapDetail);
}
