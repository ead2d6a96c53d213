import { readVerification } from '@/core/account/identity';
import { offerVerification } from '@/core/gates';
import { isInFront, skipPage } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';

/** `checkTrust` opens a screen for verified users and staff; all others are offered the three ways in. */
export function useTrust() {
  const page = usePage();
  return {
    async checkTrust<N extends RouteName>(name: N, params?: RouteParams<N>) {
      const status = await readVerification();
      if (!isInFront(page)) return;
      if (status.showIdentifyChoiceDialog) offerVerification(status, 'trust');
      else skipPage(page, name, params);
    },
  };
}
