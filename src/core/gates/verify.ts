import { readVerification } from '../account/identity';
import type { IdentifyStatus } from '../account/session';
import { eventWithUserId } from '../analytics';
import { emit } from '../emitter';
import { isInFront, openPage } from '../navigation/navigation';
import type { PageRef } from '../navigation/routes';
import { ToastBox } from '../toast';
import { isBossNamed } from './account';

declare module '../emitter' {
  interface AppSignals {
    chooseVerification: [offer: VerificationOffer];
  }
}

export interface VerificationOffer {
  verification: IdentifyStatus;
  /** "certify" stays open while the chosen one is under review or passed; "trust" adds the invitation code. */
  kind: 'gate' | 'certify' | 'trust';
}

/** Lets the user choose a verification. */
export const offerVerification = (verification: IdentifyStatus, kind: VerificationOffer['kind'] = 'gate') =>
  emit('chooseVerification', { verification, kind });

interface VerifyOptions {
  /** Said to staff whose main account has not shown its real name; left out, that isn't asked. */
  real?: string;
  /** Why a verification is needed; the dialog has a text of its own. */
  message?: string;
  /** "hub" leads straight to the verifications, "dialog" lets the user choose one. */
  ask: 'hub' | 'dialog';
}

/** Lets verified users go on (true), unless they have left the page; sends all others to verify. */
export async function verifyGate(page: PageRef, { real, message, ask }: VerifyOptions) {
  if (real && !(await isBossNamed(real))) return false;
  const verification = await readVerification();
  if (!isInFront(page)) return false;
  if (!verification.showIdentifyChoiceDialog) return true;
  if (ask === 'hub') {
    ToastBox.show(message);
    openPage(page, 'CreditIdentifyListPage');
  } else {
    eventWithUserId('Authentification.Alert');
    offerVerification({ ...verification, alertMsg: message });
  }
  return false;
}
