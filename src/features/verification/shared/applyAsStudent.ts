import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { checkSingleStudent } from '../api';
import { mayVerify } from './realName';

/** Opens the student form for the main account, unless another account of the same person is a student already. */
export async function applyAsStudent(page: PageRef, params?: { fromPage?: string }) {
  if (!(await mayVerify())) return;
  const reply = await succeed(checkSingleStudent({ loading: true }));
  if (!reply) return;
  if (reply.data?.length) openPage(page, 'StudentApplyStatusPage', { status: 1, phoneArray: reply.data });
  else openPage(page, 'StudentNewIdentityPage', params);
}
