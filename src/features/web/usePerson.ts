import { useEffect, useState } from 'react';
import { getUserCertification, inviteCertification, mineInfoAction } from '@/core/api';
import { isOk } from '@/core/request/outcome';
import { LogUtil } from '@/core/storage';
import type { Person } from './rules';

/** Binds an invitation to the user; nobody waits for the answer. */
export const postInvite = (params: { invite_code: string }) => inviteCertification(params).catch(LogUtil.e);

const nobody: Person = { avatar: '', username: '', invite_code: '' };

async function loadPerson(): Promise<Person> {
  const mine = await mineInfoAction();
  const certification = await getUserCertification();
  const invite_code = isOk(certification) ? certification.data.invite_code : '';
  if (!isOk(mine)) return { ...nobody, invite_code };
  const { avatar, nickname, staff_info } = mine.data;
  return staff_info?.id
    ? { avatar: staff_info.avatar, username: staff_info.staff_name, invite_code }
    : { avatar, username: nickname, invite_code };
}

/** Who shares the page; joins the team of the person whose `invitation` led here. */
export function usePerson(invitation?: string) {
  const [person, setPerson] = useState(nobody);
  useEffect(() => {
    loadPerson().then(setPerson, LogUtil.e);
  }, []);
  useEffect(() => {
    if (invitation) postInvite({ invite_code: invitation });
  }, [invitation]);
  return person;
}
