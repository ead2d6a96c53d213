import { readVerification } from '@/core/account/identity';
import { offerVerification } from '@/core/gates';
import { type Args, isInFront, openPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';

/** `checkTrust` opens a screen for verified users and staff; all others are offered the three ways in. */
export function useTrust() {
  const page = usePage();
  return {
    async checkTrust<N extends RouteName>(name: N, ...params: Args<N>) {
      const status = await readVerification();
      if (!isInFront(page)) return;
      if (status.showIdentifyChoiceDialog) offerVerification(status, 'trust');
      else openPage(page, name, ...params);
    },
  };
}
