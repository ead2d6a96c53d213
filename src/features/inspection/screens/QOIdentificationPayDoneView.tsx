/*
 * Confirms a payment and offers two ways on: close the page and send the item later, or swap to
 * the hand-over screen for the same order. Going back is hidden. The order id from the route is
 * the only thing the screen passes on, and it loads nothing itself.
 */
import { View } from 'react-native';
import { closePage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { orderLayout } from '@/features/identifyOrders/shared/OrderParts';
import { PromiseLine, StateBanner, stateLook } from '@/features/identifyOrders/shared/Verdict';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';

/** A test is paid: the item is handed over now or later. */
export default function QOIdentificationPayDoneView({ route }: ScreenProps<'QOIdentificationPayDoneView'>) {
  const order_id = route.params?.order_id ?? 0;
  const page = usePage();
  // The hand-over screen gets type 'home' along with the id and hands that type on to the order's
  // detail screen once the item is sent.
  return (
    <PageFrame title="支付成功" hideBack>
      <PromiseLine text="四位鉴定师1-2-3-4道层层把关，为您保驾护航！" />
      <StateBanner look={stateLook('circle-check', 'success')} title="支付成功" text="请在15天内将物品寄往检测中心" />
      <View style={[card, orderLayout.buttons]}>
        <MainButton kind="outlined" title="稍后发货" style={orderLayout.wide} onPress={() => closePage(page)} />
        <MainButton
          kind="outlined"
          title="去发货"
          style={orderLayout.wide}
          onPress={() => swapPage(page, 'QOSendCommercialView', { order_id, type: 'home' })}
        />
      </View>
    </PageFrame>
  );
}
