import { SessionStore } from '@/core/account/session';
import { ToastBox } from '@/core/toast';
import type { ExhibitionInvite } from '../types';

/** False, after a warning, for an invitation that is addressed to another phone. */
export async function isInvited({ invite_type, invitee_phone }: ExhibitionInvite) {
  const isForOther = invite_type === 1 && invitee_phone !== (await SessionStore.getUserPhone());
  if (isForOther) ToastBox.show('当前账号未被邀请参加展会');
  return !isForOther;
}
