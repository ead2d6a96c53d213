/*
 * Answers the requests around class periods, from the list and the sign-up to tasks and check-ins.
 * The periods belong to the world, while a user's place in one is a selection record whose status
 * decides which list shows the period. A paid deposit opens the choice, the sign-up adds the
 * place, and the task pages look that place up first. The `users_course_id` of a request is the
 * period's id.
 */
import { groupBy } from 'es-toolkit';
import {
  canSelectCourse,
  checkInTask,
  getCourseProcessDetail,
  getCourseStatus,
  getOpenCourseList,
  getSelectedCourseList,
  getTaskStudentInfo,
  getUserTaskList,
  selectCourseV2,
  signUpForClass,
} from '@/features/courses/api';
import { placeStatus, taskStatus } from '@/features/courses/types';
import { answer, type Call, Refusal } from '../answer';
import { nowText } from '../clock';
import { byId, found } from '../records';
import { userOf } from '../standing';
import { classTasks, courseGoods, periods, selectionOf, selections, subscriptionOf } from './records';

const periodOf = ({ world }: Call, id: number) => byId(periods(world), id, '班期不存在');

const ownPlace = ({ world, session }: Call, id: number) =>
  found(selectionOf(world, session.userId, id), '您未报名该课程');

/**
 * Without a place the status stays undefined, which the filters below take as not chosen.
 */
const rowsOf = ({ world, session }: Call) =>
  periods(world).map((period) => {
    const place = selectionOf(world, session.userId, period.id);
    return { ...period, is_post_form: Number(Boolean(place?.form)), user_choose_course_status: place?.status };
  });

/**
 * The tour is of type 5 too, but buying it doesn't count as the deposit.
 */
const hasPaidDeposit = ({ world, session }: Call) =>
  courseGoods(world).some(
    ({ id, type, is_tour_class }) => type === 5 && !is_tour_class && subscriptionOf(world, session.userId, id),
  );

/**
 * Both the choice and the sign-up pass through here, so they refuse for the same reasons. The
 * sixth period, with 30 of 30 seats taken, fails at the last check.
 */
function openPeriod(call: Call, id: number) {
  const period = periodOf(call, id);
  if (!hasPaidDeposit(call)) throw new Refusal(42520, '请先购买线下课程');
  if (selectionOf(call.world, call.session.userId, id)) throw new Refusal(42521, '您已报名该班期');
  if (period.already_count >= period.people_count) throw new Refusal(42522, '该班期名额已满');
  return period;
}

// Only who has no place yet is led on to the choice.
answer(canSelectCourse, (_, call) => ({
  result: hasPaidDeposit(call) && !rowsOf(call).some((row) => row.user_choose_course_status),
}));
// A full period stays in the list; it is refused when it is chosen.
answer(getOpenCourseList, (_, call) =>
  rowsOf(call).filter((row) => !row.user_choose_course_status && row.start_at > nowText()),
);
answer(getSelectedCourseList, (_, call) => rowsOf(call).filter((row) => row.user_choose_course_status));
// Reserves nothing: the seat is counted at the sign-up, which runs these checks again.
answer(selectCourseV2, ({ users_course_id }, call) => ({ result: Boolean(openPeriod(call, users_course_id)) }));

answer(signUpForClass, ({ users_course_id, form }, call) => {
  const period = openPeriod(call, users_course_id);
  // Has to come before the count goes up, or a refused sign-up would still use a seat.
  if (period.form_num && !form) throw new Refusal(42523, '请填写报名表');
  period.already_count += 1;
  selections(call.world).push({
    user_id: call.session.userId,
    period_id: period.id,
    status: placeStatus.tailDue,
    done: [],
    form,
  });
});

// For period 3, `course_info` leads to goods 103, whose `tailOf` is 3.
answer(getCourseProcessDetail, ({ users_course_id }, call) => {
  const { status, period_id } = ownPlace(call, users_course_id);
  return {
    status,
    course_name: periodOf(call, period_id).course_name,
    course_info: courseGoods(call.world)
      .filter(({ tailOf }) => tailOf === period_id)
      .map(({ id }) => ({ id }))[0],
    reason: status === placeStatus.tailRefused ? '付款人与报名学员不一致，尾款已原路退回' : undefined,
  };
});

answer(getCourseStatus, ({ users_course_id }, call) => {
  // Relies on the numeric order of `placeStatus`.
  if (ownPlace(call, users_course_id).status < placeStatus.confirmed) throw new Refusal(42524, '请先缴清尾款');
});

answer(getUserTaskList, ({ users_course_id }, call) => {
  const { user_id, period_id, done } = ownPlace(call, users_course_id);
  // Chapters are numbered from 0, in the order in which they first appear in `classTasks`.
  return Object.entries(groupBy(classTasks, ({ chapter }) => chapter)).map(([name, tasks], chapter_id) => ({
    chapter_id,
    user_task: tasks.map(({ chapter, ...task }) => ({
      task,
      chapter: { name },
      user_id,
      task_num: `T${period_id}-${task.id}`,
      task_status: done.includes(task.id) ? taskStatus.done : taskStatus.open,
    })),
  }));
});

answer(getTaskStudentInfo, ({ users_course_id }, call) => {
  const { user_id, period_id } = ownPlace(call, users_course_id);
  const { nickname = '', avatar } = userOf(call.world, user_id);
  const { course_name, period } = periodOf(call, period_id);
  // User 5 in the class numbered 36 gets 360005.
  return {
    name: nickname,
    avatar,
    class_name: `${course_name} 第${period}期`,
    number: `${period}${String(user_id).padStart(4, '0')}`,
  };
});

// The code in the classroom names its task: "task_num=T1-4".
answer(checkInTask, ({ users_course_id, task_num, code }, call) => {
  const place = ownPlace(call, users_course_id);
  // Homework can't be checked in: in period 1, T1-4 finds a task, but T1-3 is of type 3.
  const task = classTasks.find(({ id, type }) => type === 2 && task_num === `T${place.period_id}-${id}`);
  if (!task || code !== `task_num=${task_num}`) throw new Refusal(42525, '不是本任务的打卡码');
  // A second scan succeeds too, without a duplicate id.
  if (!place.done.includes(task.id)) place.done.push(task.id);
});
