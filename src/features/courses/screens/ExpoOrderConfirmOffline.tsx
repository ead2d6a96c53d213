/*
 * Orders and pays one item of an offline class, with no coupon, address or agreement on the way.
 * The route's id loads the detail for the goods card and the total, and `useCheckout` holds the
 * pay way, places the order and passes its number on to the offline result page.
 */
import { View } from 'react-native';
import { swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { PayWayRows } from '@/ui/pay/PayWayRows';
import { CommonStyles } from '@/ui/styles';
import { createOfflineCourseOrder, getOfflineCourseDetail } from '../api';
import { CheckoutBar, GoodsCard } from '../buy/checkoutParts';
import { useCheckout } from '../buy/useCheckout';

/** Orders and pays one item of an offline class, such as its tail payment. */
export default function ExpoOrderConfirmOffline({ route }: ScreenProps<'ExpoOrderConfirmOffline'>) {
  const goods_id = route.params?.id;
  const page = usePage();
  // Without an id no request is given, so `record.data` stays empty and `onTapPay` refuses.
  const record = useRecord({ ask: goods_id ? () => getOfflineCourseDetail({ goods_id }) : undefined });
  const checkout = useCheckout(4, (order_num) => swapPage(page, 'PayResultPageOffline', { status: 0, order_num }));

  // The checkout bar stands outside the `RecordView` and can be tapped before the detail is there.
  // Both the id and the data are therefore checked here, and the order is for one piece.
  function onTapPay() {
    if (!goods_id) return ToastBox.show('商品id不存在');
    if (!record.data) return ToastBox.show('商品信息为空！');
    return checkout.place((pay_type) => createOfflineCourseOrder({ goods_id, pay_type, buy_num: 1, loading: true }));
  }

  return (
    <PageFrame title="确认订单">
      <View style={CommonStyles.flex}>
        <RecordView record={record}>
          {(goods) => (
            <FormBody>
              <GoodsCard goods={{ ...goods, type: 6 }} />
              <FormCard>
                <PayWayRows value={checkout.payType} onChange={checkout.setPayType} />
              </FormCard>
            </FormBody>
          )}
        </RecordView>
      </View>
      <CheckoutBar total={record.data?.sell_price} checkout={checkout} onPay={onTapPay} />
    </PageFrame>
  );
}
