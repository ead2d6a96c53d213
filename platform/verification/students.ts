/*
 * Takes applications from students, by course or by the older certificate form, and offers the
 * courses and runs to choose from. Both forms store their application as under review and then
 * share one review step, which decides the user's overall student status. The callback they pass
 * in updates their own record. Enrolments are kept in one list for the world and are filtered by
 * user.
 */
import { isOneOf } from '@/core/codes/isOneOf';
import {
  checkSingleStudent,
  getCourseType,
  getStudentCourseNum,
  studentIdentify,
  studentIdentifySelect,
  studentIdentifyV2,
} from '@/features/verification/api';
import { reviewStatus, studentStatus } from '@/features/verification/codes';
import { answer, Refusal } from '../answer';
import { byId, found, nextId } from '../records';
import { userOf } from '../standing';
import type { World } from '../world';
import {
  certificateApplications,
  courseGroups,
  courseRuns,
  type Enrolment,
  enrolments,
  identityOf,
  isRefused,
  passAs,
} from './records';
import { mainAccountOnly, review } from './reviewer';

/**
 * Joins an enrolment to its run; `users_course` is undefined if no run has that id.
 */
export const coursesOf = (world: World, userId: number) =>
  enrolments(world)
    .filter(({ user_id }) => user_id === userId)
    .map((row) => ({ ...row, users_course: courseRuns(world).find(({ id }) => id === row.run_id) }));

/**
 * The reason is fixed on submission and handed to `decide` later, empty when the application
 * passes. A missing number is not refused. Someone who is already a student keeps that status
 * while a further course is reviewed and even if it is refused.
 */
function reviewStudent(world: World, userId: number, number: string | undefined, decide: (reason: string) => void) {
  const { certifications } = userOf(world, userId);
  const reason = isRefused(number) ? '未查到该学号，请核对结业证书后重新提交' : '';
  if (!certifications.is_student) certifications.studentCertification = { status: reviewStatus.underReview };
  review(world, userId, { title: '学员认证', reason }, () => {
    decide(reason);
    if (!reason) passAs(world, userId, 'student');
    else if (!certifications.is_student) certifications.studentCertification = { status: reviewStatus.failed };
  });
}

answer(checkSingleStudent, (_, { world, session: { userId } }) => {
  const { id_card } = identityOf(world, userId);
  // Finds phones of other student accounts held under the same identity number; accounts that do
  // not match add nothing to the list.
  return world.users
    .filter(({ id, certifications }) => id !== userId && certifications.is_student)
    .flatMap(({ id, phone }) => (identityOf(world, id).id_card === id_card ? phone : []));
});

answer(getCourseType, () => courseGroups);

// Type 2 asks for finished runs, 31 to 34; other values give those still going on, 35 and 36.
answer(getStudentCourseNum, ({ course_type, type }, { world }) =>
  courseRuns(world).filter((run) => run.course_type === course_type && run.isOver === (type === 2)),
);

answer(
  studentIdentifyV2,
  ({ id, users_course_id: run_id, type, ...proof }, { world, session: { userId } }) => {
    const { certifications } = userOf(world, userId);
    if (!certifications.is_real_people) throw new Refusal(41820, '请先完成实名认证');
    // Called for its refusal alone: an unknown run stops here, before anything is stored.
    byId(courseRuns(world), run_id, '课程期数不存在');
    const { newUnderReview, newFailed, underReview, failed, studying, graduated } = studentStatus;
    const all = enrolments(world);
    const own = all.filter(({ user_id }) => user_id === userId);
    const same = own.find((row) => row.run_id === run_id);
    // Sending the same course again during its review changes nothing. After a failure it may be
    // sent again, and in any other state it is refused as already certified.
    if (same && isOneOf(same.stu_status, [newUnderReview, underReview])) return null;
    const hasFailed = (row: Enrolment) => isOneOf(row.stu_status, [newFailed, failed]);
    if (same && !hasFailed(same)) throw new Refusal(41821, '该课程已认证，无需重复申报');

    // A failed enrolment can also be named by `id` and sent again with a different run. It is then
    // replaced, not kept beside the new one.
    const earlier = same ?? own.find((row) => row.id === id && hasFailed(row));
    // First-time applicants and existing students use different codes for waiting and refused. The
    // pair is chosen now, so it does not shift if the user becomes a student during the review.
    const [waits, refused] = certifications.is_student ? [underReview, failed] : [newUnderReview, newFailed];
    // The proof is spread first, so the id, owner, run and state set here take precedence over
    // anything it contains.
    const row: Enrolment = { ...proof, id: earlier?.id ?? nextId(all), user_id: userId, run_id, stu_status: waits };
    // Index `all.length` appends a new row; an earlier one is overwritten in its place and keeps
    // its id.
    all[earlier ? all.indexOf(earlier) : all.length] = row;
    reviewStudent(world, userId, proof.student_number, (desc) => {
      // Writes to the same object that stands in the list. An accepted application of type 2
      // becomes graduated, any other studying.
      row.stu_status = desc ? refused : type === 2 ? graduated : studying;
      row.users_audit_student_log_only = { desc };
    });
    return null;
  },
  mainAccountOnly,
);

answer(studentIdentifySelect, (_, { world, session }) => certificateApplications(world).get(session.userId) ?? null);

answer(
  studentIdentify,
  ({ data }, { world, session: { userId } }) => {
    const { student_img, student_number } = found(data[0], '请填写认证信息');
    if (certificateApplications(world).get(userId)?.status === reviewStatus.underReview) return null;
    const application = { status: reviewStatus.underReview, student_img };
    certificateApplications(world).set(userId, application);
    // The map holds this very object, so assigning to it is enough for `studentIdentifySelect` to
    // report the outcome.
    reviewStudent(world, userId, student_number, (desc) =>
      Object.assign(application, { status: desc ? reviewStatus.failed : reviewStatus.passed, desc }),
    );
    return null;
  },
  mainAccountOnly,
);
