import { useEffect } from 'react';
import { Linking } from 'react-native';
import { setUsersIdentity } from '@/core/account/identity';
import { nativeEmitter } from '@/core/emitter';
import { openCustomUrl, openTab, type PushHost } from '@/core/links';
import { LogUtil } from '@/core/storage';
import { leaveForms } from '@/ui/form/useLeaveQuestion';
import { listeners, openStartNotice } from './notifications';

/** Screens for verified users only. */
const guarded = new Set([
  'CommercialDetailView',
  'IdentifyADView',
  'RealIdentityADView',
  'ValuationSelectBrand',
  'PurchaseGoodsList',
]);

export const canJumpWithoutIdentify = (route: string) => !guarded.has(route);

let isStartLinkOpen = false;

/** The link that has started the app opens once, also when the tabs are drawn anew after a login. */
async function takeStartLink() {
  if (isStartLinkOpen) return '';
  isStartLinkOpen = true;
  return (await Linking.getInitialURL()) ?? '';
}

/** The opener of notified screens. It names no page, so they open above whatever is in front. */
const host: PushHost = { props: {}, goHome: (route) => openTab(route, leaveForms), canJumpWithoutIdentify };

/** Opens what notifications and links name, as long as the screen is there. */
export function useNotifications() {
  useEffect(() => {
    const run = async (action: () => unknown) => {
      try {
        await action();
      } catch (error) {
        LogUtil.e(error);
      }
    };
    const ends = Object.entries(listeners).map(([name, listen]) =>
      nativeEmitter.on(name, (given: string) => run(() => listen(host, given))),
    );
    run(async () => {
      // The gates ask for the user's verifications, of which nothing is stored after a first login.
      await setUsersIdentity();
      await openStartNotice(host);
      await openCustomUrl(host, await takeStartLink());
    });
    return () => {
      for (const end of ends) end();
    };
  }, []);
}
