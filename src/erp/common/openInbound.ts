import { currentShopId } from '@/core/account/session';
import type { CatalogueEntry } from '@/core/api';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef, RouteParams } from '@/core/navigation/routes';

/**
 * Opens the workbench's goods form. That wants a member of the shop's staff to be named, so who has no shop yet gets the
 * simple form, which starts with `category`, and with its first goods a shop.
 */
export async function openInbound(page: PageRef, params: RouteParams<'Inbound'>, category?: CatalogueEntry | null) {
  if (await currentShopId()) openPage(page, 'Inbound', params);
  else openPage(page, 'PutInGoods', { ...(category && { category }) });
}
