import { readVerification } from '@/core/account/identity';
import { checkTrade } from '@/core/api';
import { hasTradeAccess, offerVerification } from '@/core/gates';
import { type Args, isInFront, openPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { StorageUtil } from '@/core/storage';

/**
 * `checkTrust` opens a screen for verified users and staff, and with `forTraders` for all who may see the goods of the
 * market. Others are offered the three ways in.
 */
export function useTrust({ forTraders = false } = {}) {
  const page = usePage();
  return {
    async checkTrust<N extends RouteName>(name: N, ...params: Args<N>) {
      const open = () => openPage(page, name, ...params);
      if (forTraders && (await StorageUtil.get('canLocal'))) return open();
      const status = await readVerification();
      if (!status.showIdentifyChoiceDialog) return open();
      if (forTraders) {
        const reply = await checkTrade({ loading: true }).catch(() => undefined);
        // No answer is no refusal, and the request client has told of it.
        if (!reply) return;
        if (isOk(reply) && hasTradeAccess(reply.data)) return open();
      }
      if (isInFront(page)) offerVerification(status, 'trust');
    },
  };
}
