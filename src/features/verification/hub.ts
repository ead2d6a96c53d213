import { isOneOf } from '@/core/codes/isOneOf';
import { reviewStatus, studentStatus } from './codes';
import type { IdentifyBasicUser, WxIdentifyRecord } from './types';

/** What a row of the hub verifies. */
export const identifyTypes = { realName: 3, student: 2, peer: 7, wechat: 1, franchisee: 5 } as const;
export type IdentifyType = (typeof identifyTypes)[keyof typeof identifyTypes];

/** The state of a row of the hub; from 11 to 18 it is the first course's status plus `student`. */
export const IdentifyStatue = {
  unknown: -1,
  needsName: 1,
  open: 2,
  failed: 3,
  passed: 5,
  underReview: 6,
  student: 10,
  locked: 20,
} as const;

const { unknown, needsName, open, failed, passed, underReview, student, locked } = IdentifyStatue;

const rowsOfReview: Record<number, number> = {
  [reviewStatus.underReview]: underReview,
  [reviewStatus.passed]: passed,
  [reviewStatus.failed]: failed,
};
const ofReview = (status: number) => rowsOfReview[status] ?? unknown;

/** `wechat` is undefined until it has come, and empty for a user who never applied. */
export function hubStates(user: IdentifyBasicUser, wechat?: Partial<WxIdentifyRecord>): Record<IdentifyType, number> {
  const lacksName = user.is_real_people === 0;
  const course = user.courseRelation?.[0];
  const studentRow = lacksName ? needsName : course ? student + course.stu_status : open;
  const peer =
    user.is_merchant === 1 ? passed : user.peerCertification ? ofReview(user.peerCertification.status) : open;
  const { studying, toGraduate, graduated } = studentStatus;
  const isStudent = !lacksName && course && isOneOf(course.stu_status, [studying, toGraduate, graduated]);
  const unapplied = isStudent || peer === passed ? open : locked;
  return {
    [identifyTypes.realName]: user.is_real_people === 1 ? passed : open,
    [identifyTypes.student]: studentRow,
    [identifyTypes.peer]: peer,
    [identifyTypes.wechat]:
      wechat === undefined ? unknown : wechat.status === undefined ? unapplied : ofReview(wechat.status),
    [identifyTypes.franchisee]: lacksName ? needsName : user.is_franchisee === 1 ? passed : open,
  };
}
