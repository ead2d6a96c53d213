import { closePage, navigationRef, swapPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';

/** Leaves for the detail of an order; when that lies right below, no second copy of it is opened. */
export function showOrderInstead(page: PageRef, order_id: number) {
  const below = navigationRef.value?.getRootState()?.routes.at(-2);
  if (below?.name === 'RealIdentificationDetailView') closePage(page);
  else swapPage(page, 'RealIdentificationDetailView', { order_id });
}
