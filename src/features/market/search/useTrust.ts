import { readVerification } from '@/core/account/identity';
import { hasTradeAccess, offerVerification, refreshTradeAccess } from '@/core/gates';
import { type Args, isInFront, openPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';

/**
 * `checkTrust` opens a screen for verified users and staff, and with `forTraders` for all who may see the goods of the
 * market. Others are offered the three ways in.
 */
export function useTrust({ forTraders = false } = {}) {
  const page = usePage();
  return {
    async checkTrust<N extends RouteName>(name: N, ...params: Args<N>) {
      const status = await readVerification();
      const isLetIn = !status.showIdentifyChoiceDialog || (forTraders && hasTradeAccess(await refreshTradeAccess()));
      if (!isInFront(page)) return;
      if (isLetIn) openPage(page, name, ...params);
      else offerVerification(status, 'trust');
    },
  };
}
