import { getBaseMsg, getUserCertification } from '../api';
import { dataOf } from '../request/outcome';
import { LogUtil } from '../storage';
import { sessionMark } from './account';
import { type BossInfo, SessionStore } from './session';

/** Brings the stored verification summary up to date; tabs call it in passing and wait for nothing. */
export async function setUsersIdentity(how?: { loading: true }) {
  const mark = sessionMark();
  const basic = await dataOf(getBaseMsg(how));
  if (basic && mark === sessionMark()) await SessionStore.saveIdentifyStatus(basic).catch(LogUtil.e);
}

/** The stored verification summary; if it would refuse the user, a fresh one from the server. */
export async function readVerification() {
  if ((await SessionStore.getIdentifyStatus()).showIdentifyChoiceDialog) await setUsersIdentity({ loading: true });
  return SessionStore.getIdentifyStatus();
}

/** Brings the record of the main account up to date, by which staff are judged. */
export async function setBossInfo(how?: { loading: true }) {
  const mark = sessionMark();
  const boss = await dataOf(getUserCertification(how));
  if (boss && mark === sessionMark()) await SessionStore.saveBossInfo(boss).catch(LogUtil.e);
}

/** What is stored of the main account; if that lacks what is asked for, a fresh record from the server. */
export async function readBossInfo(isEnough: (boss: BossInfo) => boolean) {
  const boss = await SessionStore.getBossInfo();
  if (!boss || !isEnough(boss)) await setBossInfo({ loading: true });
  return SessionStore.getBossInfo();
}
