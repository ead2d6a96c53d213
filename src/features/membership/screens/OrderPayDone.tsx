/*
 * Shows a fixed success page after a purchase, whose two buttons both first empty the stack down
 * to its root.
 */
import { StackActions } from '@react-navigation/native';
import { goPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { ResultPage } from '@/ui/page/ResultPage';

/** A package of cards has been paid. */
export default function OrderPayDone({ navigation }: ScreenProps<'OrderPayDone'>) {
  const goHome = () => navigation.dispatch(StackActions.popToTop());
  function goIdentify() {
    // Popping has to come first: run after `goPage`, it would take the new page off the stack
    // again.
    goHome();
    goPage('IdentifyADView');
  }
  return (
    <ResultPage
      title="支付成功"
      outcome="success"
      line="支付成功"
      reason="您购买的商品已自动充值至您的账户"
      buttons={[
        { title: '回到首页', onPress: goHome },
        { title: '去鉴定', onPress: goIdentify },
      ]}
    />
  );
}
