import type { ScreenProps } from '@/core/navigation/routes';
import { LockSale } from '../form/LockSale';
import { NewSale } from '../form/NewSale';
import { SaleEdit } from '../form/SaleEdit';

/** Sells goods from stock; with the number of an order it edits that, with the number of a lock it sells that. */
export default function OpenOrderPage({ route: { params = {} } }: ScreenProps<'OpenOrderPage'>) {
  if (!params.order_no) return <NewSale {...params} />;
  return params.is_pre ? <LockSale {...params} /> : <SaleEdit {...params} />;
}
