import { readVerification } from '@/core/account/identity';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { getIdentifyBasicUser } from '@/features/verification/api';
import { applyAsStudent } from '@/features/verification/shared/applyAsStudent';

/** Opens the verification screen that fits the account's state. */
export async function checkStudent(page: PageRef) {
  if ((await readVerification()).showIdentifyChoiceDialog) return openPage(page, 'CreditIdentifyListPage');
  const reply = await succeed(getIdentifyBasicUser({ loading: true }));
  if (!reply) return;
  if (!reply.data?.is_real_people) return openPage(page, 'CreditIdentifyListPage');

  const relation = reply.data.courseRelation?.[0];
  if (relation) {
    // 1 to 7: under review or in the class; with 8 the student has left it.
    if (relation.stu_status >= 1 && relation.stu_status <= 7)
      openPage(page, 'StudentLessonListPage', { fromPage: 'offline' });
    return;
  }
  await applyAsStudent(page, { fromPage: 'offline' });
}
