import { notify } from '../chat/records';
import { aMoment, later } from '../clock';
import type { World } from '../world';

export const mainAccountOnly = { ownerOnly: 'strictly' } as const;

/** A moment later the reviewer decides and writes to the applicant; a `reason` refuses. */
export function review(world: World, userId: number, verdict: { title: string; reason: string }, decide: () => void) {
  const { title, reason } = verdict;
  later(aMoment, () => {
    decide();
    notify(world, userId, {
      title: `${title}${reason ? '未通过' : '已通过'}`,
      content: reason || `您的${title}已通过审核`,
      route: 'CreditIdentifyListPage',
    });
  });
}
