/*
 * Tells the user how a payment ended and, for payments opened from `submitOrder`, announces that
 * the order needs refreshing.
 */
import { useEffect } from 'react';
import { emit } from '@/core/emitter';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ResultPage } from '@/ui/page/ResultPage';
import '../types';

/** Whether a payment went through; the way back closes as many screens as the opener says. */
export default function PayResult({ route }: ScreenProps<'PayResult'>) {
  const { type, pop, from } = route.params ?? {};
  const page = usePage();
  // Any other type, a missing one included, shows as failed.
  const isPaid = type === 'success';

  useEffect(() => {
    if (from === 'submitOrder') emit('refreshConservationOrder');
  }, [from]);

  // A `pop` of '2' closes two screens; missing, zero or non-numeric values close one.
  const leave = () => closePage(page, { count: Number(pop) || 1 });
  return (
    <ResultPage
      title="支付结果"
      goBack={leave}
      outcome={isPaid ? 'success' : 'failed'}
      line={isPaid ? '支付成功' : '支付失败'}
      buttons={[{ title: '返回', onPress: leave }]}
    />
  );
}
