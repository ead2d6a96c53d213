/*
 * Shows whether a payment succeeded and offers the next step, which depends on what was bought and
 * on whether its attendees are complete.
 */
import { closePage, goBack, replacePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ResultPage } from '@/ui/page/ResultPage';

/** How the payment of an exhibition order ended, and what is left to do. */
export default function PayStatusPage({ route }: ScreenProps<'PayStatusPage'>) {
  const { status, isExh, isHotel, isEnough } = route.params ?? {};
  const page = usePage();
  // Just an exact 0 is a success, so opening the page without params reads as a failure.
  const text = status === 0 ? '支付成功' : '支付失败';
  // A missing `isEnough` counts as lacking people.
  const lacksPeople = isExh && !isEnough;
  const back =
    isExh || isHotel
      ? { title: '返回', onPress: () => closePage(page) }
      : { title: '返回首页', onPress: () => goBack(Infinity) };
  // Both titles lead to the order list. When people are lacking and `isHotel` is set, this button
  // is left out.
  const orders = { title: lacksPeople ? '添加参会人' : '查看订单', onPress: () => replacePage(page, 'OrderListPage') };
  return (
    <ResultPage
      title={text}
      line={text}
      outcome={status === 0 ? 'success' : 'failed'}
      buttons={lacksPeople && isHotel ? [back] : [back, orders]}
    />
  );
}
