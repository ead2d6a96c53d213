import { getState } from '@/store/store';
import { readBossInfo } from '../account/identity';
import { SessionStore } from '../account/session';
import { buildSettings } from '../config';
import { ToastBox } from '../toast';

/** True for the shop's owner; staff are told `text`. */
export async function ownerOnly(text: string) {
  const isBoss = await SessionStore.isBoss();
  if (!isBoss) ToastBox.show(text);
  return isBoss;
}

/** True for the owner, and for staff unless their main account has not shown its real name; then they are told `text`. */
export async function isBossNamed(text: string) {
  if (await SessionStore.isBoss()) return true;
  await readBossInfo(({ is_real_people }) => Number(is_real_people) === 1);
  return !(await SessionStore.isNotBossNamed(text));
}

/** The one account that sees the chain's own pages; also a selector for `useStore`. */
export const isSpecialAccount = ({ phone } = getState()) => phone !== '' && phone === buildSettings.specialAccountPhone;
