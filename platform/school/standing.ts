/*
 * Tells the home screen how the signed-in user stands: whether anything was bought, and which
 * class and task come next. Both answers read the course records and keep those of the session's
 * user.
 */
import { placeStatus } from '@/features/courses/types';
import { getPurchaseFlags, getTaskStatus } from '@/features/school/api';
import { answer } from '../answer';
import { daysAgo } from '../clock';
import { classTasks, periods, selections, subscriptions } from '../courses/records';

answer(getPurchaseFlags, (_, { world, session }) => {
  // Any subscription counts as paid; one made within the last day also counts as new.
  const own = subscriptions(world).filter(({ user_id }) => user_id === session.userId);
  return { is_pay: own.length > 0, has_new_subscription: own.some(({ created_at }) => created_at > daysAgo(1)) };
});

// A class has tasks once it is paid in full.
answer(getTaskStatus, (_, { world, session }) => {
  const own = selections(world).filter(({ user_id }) => user_id === session.userId);
  // The first place that is confirmed or further along is the running one. Without it, the course
  // name comes from the user's first selection.
  const running = own.find(({ status }) => status >= placeStatus.confirmed);
  // The first task not yet done, in the order of classTasks. With no running class, or with all
  // tasks done, there is none and the answer holds null.
  const task = running && classTasks.find(({ id }) => !running.done.includes(id));
  return {
    exist_choose_course: own.length > 0,
    course_name: periods(world).find(({ id }) => id === (running ?? own[0])?.period_id)?.course_name,
    user_current_task: task ? { task_num: task.id, users_course_id: running.period_id, name: task.name } : null,
  };
});
