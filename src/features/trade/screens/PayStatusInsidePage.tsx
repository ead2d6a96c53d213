import { closePage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ResultPage } from '@/ui/page/ResultPage';

/** Says how the payment of a trade order ended, and leads to the order. */
export default function PayStatusInsidePage({ route, navigation }: ScreenProps<'PayStatusInsidePage'>) {
  const { status, order_no, isReturn } = route.params ?? {};
  const page = usePage();
  const isPaid = status === 0;
  const title = isPaid ? '支付成功' : '支付失败';

  function showOrder() {
    if (isReturn) closePage(page);
    else if (order_no) swapPage(page, 'OrderDetailInsidePage', { order_no });
    else swapPage(page, 'OrderListInsidePage', { type: 1 });
  }

  return (
    <ResultPage
      title={title}
      line={title}
      outcome={isPaid ? 'success' : 'failed'}
      goBack={() => (navigation.canGoBack() ? closePage(page) : swapPage(page, 'Tabbar'))}
      buttons={[{ title: '查看订单', onPress: showOrder }]}
    />
  );
}
