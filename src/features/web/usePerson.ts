import { useEffect } from 'react';
import { getUserCertification, inviteCertification, mineInfoAction } from '@/core/api';
import { LogUtil } from '@/core/storage';
import { useRecord } from '@/ui/page/useRecord';
import type { Person } from './rules';

/** Binds an invitation to the user; nobody waits for the answer. */
export const postInvite = (params: { invite_code: string }) => inviteCertification(params).catch(LogUtil.e);

/** Who shares the page; joins the team of the person whose `invitation` led here. */
export function usePerson(invitation?: string): Person {
  const mine = useRecord({ ask: () => mineInfoAction(), isQuiet: true }).data;
  const invite_code = useRecord({ ask: () => getUserCertification(), isQuiet: true }).data?.invite_code ?? '';
  useEffect(() => {
    if (invitation) postInvite({ invite_code: invitation });
  }, [invitation]);
  return mine?.staff_info?.id
    ? { avatar: mine.staff_info.avatar, username: mine.staff_info.staff_name, invite_code }
    : { avatar: mine?.avatar ?? '', username: mine?.nickname ?? '', invite_code };
}
