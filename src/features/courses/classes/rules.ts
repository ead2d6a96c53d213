/*
 * Holds the lookups and conversions for classes that need no screen. The largest one brings two
 * list forms into one shape and then derives the progress and the current chapter from the same
 * flat run of tasks.
 */
import { LogUtil } from '@/core/storage';
import { isIOS } from '@/host/platform';
import { type CourseTask, type TaskChapter, taskStatus } from '../types';

export const colleges: Record<number, string> = { 1: '杭州总院', 2: '广州分院', 3: '成都分院', 4: '北京分院' };

/** The chapters with their tasks numbered through, from either form of the server's list. */
export function readTasks(list: TaskChapter[]) {
  // The first entry decides the form for the whole list. An empty list ends with no chapters and
  // progress 0.
  const hasChapters = list[0]?.chapter_id !== undefined;
  // Counts on across chapters: two tasks and then three are numbered 1, 2 and 3, 4, 5. Null
  // records are dropped without using up a number.
  let sort = 0;
  const chapters = list.map((chapter) => {
    const records: (CourseTask | null)[] | undefined = hasChapters
      ? chapter?.user_task
      : chapter?.task?.map((task) => task && { ...task, task });
    const tasks = (records ?? []).flatMap((record) => (record ? { ...record, sort: ++sort } : []));
    return { name: chapter?.name ?? tasks[0]?.chapter?.name, tasks };
  });
  const all = chapters.flatMap(({ tasks }) => tasks);
  const done = all.filter(({ task_status }) => task_status === taskStatus.done).length;
  // Progress is a fraction with two decimals, so 1 of 3 done gives 0.33.
  return {
    chapters,
    progress: all.length > 0 ? Math.round((done / all.length) * 100) / 100 : 0,
    currentChapter: all.find(({ task_status }) => task_status === taskStatus.open)?.chapter?.name,
  };
}

export const checkInCode = ({ user_id, task_num }: CourseTask) => `id=${user_id}&task_num=${task_num}`;

/** Decodes a scanned text; one that is badly encoded comes back with its stray signs escaped. */
export function safeDecodeURIComponent(given: string) {
  // A lone percent sign at the end would make decodeURIComponent throw.
  const trimmed = given.replace(/%$/, '');
  const text = isIOS() ? trimmed.replace(/&tn=[^&]*/, '') : trimmed;
  try {
    return decodeURIComponent(text);
  } catch (failure) {
    LogUtil.e('非法的编码: ', text, failure);
    // Only a percent sign not followed by a hex digit is rewritten: "5%z" becomes "5\25z".
    return text.replace(/%[^\da-f]/giu, (pair) => encodeURIComponent(pair).replaceAll('%', '\\'));
  }
}
