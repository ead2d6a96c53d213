/*
 * Shows the outcome of a payment from the `status` in its route; both buttons only show a toast.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { ResultPage } from '@/ui/page/ResultPage';

const buttons = [
  { title: '查看订单', onPress: () => ToastBox.show('点击订单') },
  { title: '查看内容', onPress: () => ToastBox.show('点击查看内容') },
];

/** Whether a payment with a coupon went through. */
export default function PayResultCouponPage({ route }: ScreenProps<'PayResultCouponPage'>) {
  // 0 and "0" both count as paid; a missing status becomes "undefined" and so reads as failed.
  const isPaid = String(route.params?.status) === '0';
  const text = isPaid ? '支付成功' : '支付失败';
  return <ResultPage title={text} line={text} outcome={isPaid ? 'success' : 'failed'} buttons={buttons} />;
}
