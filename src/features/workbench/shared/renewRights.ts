import { isEqual } from 'es-toolkit/predicate/isEqual';
import { sessionMark } from '@/core/account/account';
import { SessionStore } from '@/core/account/session';
import { getMyShopDetail } from '@/core/api';
import { emit } from '@/core/emitter';
import { dataOf } from '@/core/request/outcome';
import { dispatch } from '@/store/store';
import { perspectives } from '../codes';

/**
 * Takes over what the owner has changed of a member's roles since the login. Without an answer all stays as it is. Who
 * was deleted and taken on again has a new record, by which the lists know their own work.
 */
export async function renewRights() {
  if (await SessionStore.isBoss()) return;
  const mark = sessionMark();
  const { staff, staff_permission } = (await dataOf(getMyShopDetail())) ?? {};
  const [known, rights] = await Promise.all([SessionStore.getStaffInfo(), SessionStore.getStaffPermission()]);
  // Somebody else may have logged in while the answer was on its way.
  if (mark !== sessionMark() || !known || !staff || !Array.isArray(staff_permission)) return;
  if (isEqual([staff, staff_permission], [known, rights])) return;
  await Promise.all([SessionStore.saveStaffInfo(staff), SessionStore.saveStaffPermission(staff_permission)]);
  if (!staff.is_admin !== !known.is_admin)
    dispatch({ type: 'CHANGE_PERSPECTIVE', perspective: staff.is_admin ? perspectives.shop : perspectives.personal });
  emit('rightsChange');
}
