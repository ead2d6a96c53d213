/*
 * Lets a user through to a screen or holds them back with a dialog, depending on the verification
 * status read at the tap. `checkTrust` stores a refusing status, and that state makes
 * `trustDialog` visible, so the caller has to render `trustDialog` for a refusal to be seen.
 */
import { useState } from 'react';
import type { IdentifyStatus } from '@/core/account/session';
import { skipPage } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { IdentifyChoiceDialog2 } from '@/ui/gates/IdentifyChoiceDialog2';
import { readVerification } from '../shared/access';

/**
 * Its flag is false, so putting this into the state is what closes the dialog.
 */
const nothing: IdentifyStatus = { busStatue: 0, studentStatue: 0, showIdentifyChoiceDialog: false };

/** `checkTrust` opens a screen for verified users and staff; all others get `trustDialog`, with the three ways in. */
export function useTrust() {
  const page = usePage();
  const [statue, setStatue] = useState(nothing);
  // Clears the state before leaving; otherwise the dialog would still be open when the user comes
  // back to this screen.
  const leaveFor = (name: string) => () => {
    setStatue(nothing);
    skipPage(page, name);
  };
  return {
    async checkTrust<N extends RouteName>(name: N, params?: RouteParams<N>) {
      const status = await readVerification();
      if (status.showIdentifyChoiceDialog) setStatue(status);
      else skipPage(page, name, params);
    },
    trustDialog: (
      <IdentifyChoiceDialog2
        visible={statue.showIdentifyChoiceDialog}
        statue={statue}
        dialogEsc={() => setStatue(nothing)}
        onTapStudent={leaveFor('CreditIdentifyListPage')}
        onTapBus={leaveFor('CreditIdentifyListPage')}
        onTapInvite={leaveFor('invitePurchase')}
      />
    ),
  };
}
