import { sessionMark } from './account';
import { getBaseMsg } from './api';
import { isOk } from './outcome';
import { SessionStore } from './session';

/** Brings the stored verification summary up to date; tabs call it in passing and wait for nothing. */
export async function setUsersIdentity() {
  const mark = sessionMark();
  const reply = await getBaseMsg().catch(() => undefined);
  if (isOk(reply) && mark === sessionMark()) await SessionStore.saveIdentifyStatus(reply.data);
}
