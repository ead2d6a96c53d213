import type { ScreenProps } from '@/core/navigation/routes';
import { refunds } from '../payments/kinds';
import { PaymentList } from '../payments/PaymentList';

/** Finance pays the refunds that after-sales have left to it. */
export default function QuitMoneyListPage({ route }: ScreenProps<'QuitMoneyListPage'>) {
  return <PaymentList kind={refunds} selectData={route.params?.selectData} />;
}
