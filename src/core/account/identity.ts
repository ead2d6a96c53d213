import { getBaseMsg } from '../api';
import { dataOf } from '../request/outcome';
import { sessionMark } from './account';
import { SessionStore } from './session';

/** Brings the stored verification summary up to date; tabs call it in passing and wait for nothing. */
export async function setUsersIdentity() {
  const mark = sessionMark();
  const basic = await dataOf(getBaseMsg());
  if (basic && mark === sessionMark()) await SessionStore.saveIdentifyStatus(basic);
}
