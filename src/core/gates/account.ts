import { getState } from '@/store/store';
import { SessionStore } from '../account/session';
import { buildSettings } from '../config';
import { ToastBox } from '../toast';

/** True for the shop's owner; staff are told `text`. */
export async function ownerOnly(text: string) {
  const isBoss = await SessionStore.isBoss();
  if (!isBoss) ToastBox.show(text);
  return isBoss;
}

/** The one account that sees the chain's own pages; also a selector for `useStore`. */
export const isSpecialAccount = ({ phone } = getState()) => phone !== '' && phone === buildSettings.specialAccountPhone;
