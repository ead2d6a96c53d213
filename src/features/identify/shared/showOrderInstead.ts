import { type Args, closePage, navigationRef, swapPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';

type Detail = 'RealIdentificationDetailView' | 'QORealIdentificationDetailView';

/** Leaves a form or a result for the detail of its order; when that lies right below, no second copy of it is opened. */
export function showOrderInstead<N extends Detail>(page: PageRef, name: N, ...args: Args<N>) {
  const routes = navigationRef.value?.getRootState()?.routes ?? [];
  const own = routes.findIndex(({ key }) => key === page.props.route?.key);
  if (routes[own - 1]?.name === name) closePage(page);
  else swapPage(page, name, ...args);
}
