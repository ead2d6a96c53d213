/*
 * Keeps how far each user has got with a content and answers with that history and the progress in
 * a course. A report from a page moves its record to the front, so the order of the stored list is
 * the order of the history. Contents of the school and goods sold as courses are both looked up by
 * id, and queries see just the records of the session's user.
 */
import { clamp, remove } from 'es-toolkit';
import { getBrowseProgress, getCourseProcess } from '@/features/school/api';
import { postBrowse } from '@/features/web/api';
import { answer, page } from '../answer';
import { courseGoods } from '../courses/records';
import { courseOf } from '../h5/courses';
import { byId, nextId, records } from '../records';
import type { World } from '../world';
import { contents } from './contents';

/** The owner and the student have studied. */
export const studyRecords = records(() =>
  [1, 5].flatMap((user_id) =>
    (
      [
        [707, 701, 40],
        [711, 701, 100],
        [709, 702, 75],
        [714, 0, 100],
        [722, 0, 15],
      ] as const
    ).map(([goods_id, course, degree], place) => ({
      id: user_id * 100 + place,
      user_id,
      goods_id: goods_id as number,
      special_column_id: (course || null) as number | null,
      degree: degree as number,
    })),
  ),
);

/**
 * Null, as stored for a content outside any course, finds nothing.
 */
const contentOf = (id: number | null) => contents.find((content) => content.id === id);

/**
 * The school's contents take precedence over sold courses with the same id. Their cover is copied
 * to cover_img_url, the name under which the history reads it. The result is undefined when
 * neither has the id.
 */
function goodsOf(world: World, id: number) {
  const sold = courseGoods(world).find((goods) => goods.id === id);
  const content = contentOf(id);
  return content ? { ...content, cover_img_url: content.cover } : sold;
}

// The page names itself in its report; what was studied last comes first, and progress never shrinks.
answer(postBrowse, (report, { world, session: { userId } }) => {
  const { page: at = '', degree } = report as { page?: string; degree: number };
  // For a page such as /pages/content/content?id=709 this gives 709. Without an id it becomes 0,
  // and if no goods has that id, nothing is recorded.
  const goods_id = Number(new URLSearchParams(String(at).split('?')[1]).get('id'));
  const goods = goodsOf(world, goods_id);
  if (!goods) return;
  const all = studyRecords(world);
  // remove takes the record out of the stored list itself and returns it; without that, the
  // unshift below would leave the user with two records of the same goods.
  const [former] = remove(all, (record) => record.user_id === userId && record.goods_id === goods_id);
  // Used for a new record alone. A former one keeps its course, so a lesson studied as part of a
  // course stays there.
  const special_column_id = goods.type === 4 ? goods_id : null;
  const record = former ?? { id: nextId(all), user_id: userId, goods_id, special_column_id, degree: 0 };
  // The former degree is the lower bound: a report of 30 after 75 leaves 75, and 130 becomes 100.
  // A degree that is not a number counts as 0.
  all.unshift({ ...record, degree: clamp(Math.round(Number(degree)) || 0, record.degree, 100) });
});

// Type 1 is what belongs to a course.
answer(getBrowseProgress, ({ record_type, ...paging }, { world, session }) => {
  const rows = studyRecords(world)
    .filter(
      ({ user_id, special_column_id }) =>
        user_id === session.userId && Number(record_type) === (special_column_id ? 1 : 2),
    )
    .map((record) => {
      // Goods that can no longer be found leave name and cover undefined, and the record stays in
      // the list.
      const { name, cover_img_url } = goodsOf(world, record.goods_id) ?? {};
      return { ...record, goods: { name, cover_img_url } };
    });
  return page(rows, paging);
});

answer(getCourseProcess, ({ browse_id }, { world, session }) => {
  // The id is looked up among the user's own records, so that of another user is reported as not
  // existing.
  const own = studyRecords(world).filter(({ user_id }) => user_id === session.userId);
  const { special_column_id, goods_id } = byId(own, browse_id, '学习记录不存在');
  const courseId = special_column_id ?? goods_id;
  // Counts the records of the same course that have reached 100. Of the first user's initial
  // records 707 at 40 and 711 at 100, both in course 701, one is finished.
  const finished = own.filter((record) => record.special_column_id === special_column_id && record.degree >= 100);
  return {
    name: goodsOf(world, courseId)?.name,
    special_column_id,
    task_progress: [
      { type: 10, finish_num: finished.length, total_num: courseOf(String(courseId)).lessons.length },
      { type: 1, finish_num: 3, total_num: 3 },
      { type: 2, finish_num: 1, total_num: 2 },
      { type: 3, finish_num: 0, total_num: 1 },
    ],
  };
});
