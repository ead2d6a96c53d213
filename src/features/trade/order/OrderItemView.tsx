import { StyleSheet, Text } from 'react-native';
import { awaitedBy, tradeStatus } from '@/core/codes/trade';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { AmountText, Line, OrderCard } from '@/erp/common/order/OrderBlocks';
import { PayNote } from '@/ui/pay/PayNote';
import { TextLink } from '@/ui/text/TextLink';
import { colors } from '@/ui/theme';
import { amountShown, cardTexts, type Offer, offersOf, rowOf } from '../rules';
import type { TradeOrder } from '../types';
import { GoodsLine, IdentStrip, ShopLine } from './blocks';
import { identOf } from './identOf';
import { mainOffers, OrderButtons } from './OrderButtons';
import { contractIm, type OrderActions } from './useOrderActions';

interface OrderItemViewProps {
  item: TradeOrder;
  isSale: boolean;
  actions: OrderActions;
  goDetail: () => void;
  /** The time to pay has run out. */
  onExpired: () => unknown;
}

/** One trade order in a list, with what its state and the viewer's role allow. */
export function OrderItemView({ item, isSale, actions, goDetail, onExpired }: OrderItemViewProps) {
  const page = usePage();
  const goods = rowOf(item)?.merchant_goods_stock;
  if (!goods) return null;

  const offers = offersOf(item, isSale);
  const offered = (...names: Offer[]) =>
    names.filter((name) => offers[name]).map((name) => ({ title: name, onPress: () => actions[name](item) }));
  const ident = identOf(item);
  const [identLink] = offered('去鉴定', '鉴定信息', '验货报告');
  const state = cardTexts[item.status];
  const color = item.status === tradeStatus.settled ? colors.success : state ? colors.warning : colors.caption;

  return (
    <OrderCard onPress={goDetail}>
      {!isSale && <PayNote awaited={awaitedBy(item)} deadline={item.close_auto_time} onEnd={onExpired} />}
      <ShopLine shop={isSale ? item.buy_user_shop : item.sell_user_shop} onPress={goDetail}>
        <Text style={[styles.state, { color }]}>{state ?? '已关闭'}</Text>
      </ShopLine>
      <GoodsLine goods={goods} count={item.goods_num}>
        <Line style={styles.amount}>
          <AmountText {...amountShown(item, isSale, '需付金额')} />
          {Boolean(item.merchant_goods_order_refund?.length) && (
            <TextLink text="售后信息" onPress={() => skipPage(page, 'AfterSalePage', { order_no: item.order_no })} />
          )}
        </Line>
      </GoodsLine>
      {ident && (
        <IdentStrip
          {...ident}
          end={identLink ? <TextLink text={identLink.title} onPress={identLink.onPress} /> : ident.payer}
        />
      )}
      <OrderButtons
        buttons={[
          ...offered('修改物流信息', '取消订单'),
          { title: isSale ? '联系买家' : '联系卖家', onPress: () => contractIm(page, item, isSale) },
          ...offered(...mainOffers),
        ]}
      />
    </OrderCard>
  );
}

const styles = StyleSheet.create({
  state: { flexShrink: 0, fontSize: scaleSizeW(26), fontWeight: '600' },
  amount: { flexDirection: 'row-reverse' },
});
