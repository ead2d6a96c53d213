import { SessionStore } from '@/core/account/session';
import { dataOf } from '@/core/request/outcome';
import { getStaffList } from '@/erp/common/api';

/** The row of the shop's staff that stands for whoever is signed in. */
export async function defaultStaff() {
  const [own, rows] = await Promise.all([SessionStore.getStaffInfo(), dataOf(getStaffList({ loading: true }))]);
  if (!Array.isArray(rows)) return undefined;
  const row = rows.find(({ user_id, staff_user_id }) => staff_user_id === (own ? own.staff_user_id : user_id));
  return row && { id: row.id, name: row.staff_name };
}
