import { getState } from '@/store/store';
import { readBossInfo } from '../account/identity';
import { SessionStore } from '../account/session';
import { hasErpGoods } from '../api';
import { buildSettings } from '../config';
import type { Reply } from '../request/endpoint';
import { isOk } from '../request/outcome';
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

/** Whether the own shop has no workbench yet. Staff may own a small one besides, but here they work in their employer's. */
export async function lacksWorkbench(): Promise<Reply<boolean>> {
  if (!(await SessionStore.isBoss())) return { code: 0, data: false };
  const reply = await hasErpGoods();
  if (!isOk(reply)) return reply;
  return { code: 0, data: Boolean(reply.data?.is_self_shop && !reply.data.erp_shop_created) };
}

/** The one account that sees the chain's own pages; also a selector for `useStore`. */
export const isSpecialAccount = ({ phone } = getState()) => phone !== '' && phone === buildSettings.specialAccountPhone;
