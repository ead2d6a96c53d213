import type { ScreenProps } from '@/core/navigation/routes';
import { purchases } from '../payments/kinds';
import { PaymentList } from '../payments/PaymentList';

/** Finance pays the sellers of goods that the shop has bought in. */
export default function RecycleMoneyListPage({ route }: ScreenProps<'RecycleMoneyListPage'>) {
  return <PaymentList kind={purchases} selectData={route.params?.selectData} />;
}
