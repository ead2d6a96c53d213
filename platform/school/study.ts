import { getBrowseProgress, getCourseProcess } from '@/features/school/api';
import { answer, page } from '../answer';
import { found, records } from '../records';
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
      goods_id,
      special_column_id: course || null,
      degree,
    })),
  ),
);

const contentOf = (id: number | null) => contents.find((content) => content.id === id);

// Type 1 is what belongs to a course.
answer(getBrowseProgress, ({ record_type, ...paging }, { world, session }) => {
  const rows = studyRecords(world)
    .filter(
      ({ user_id, special_column_id }) =>
        user_id === session.userId && Number(record_type) === (special_column_id ? 1 : 2),
    )
    .map((record) => ({
      ...record,
      goods: { name: contentOf(record.goods_id)?.name, cover_img_url: contentOf(record.goods_id)?.cover },
    }));
  return page(rows, paging);
});

answer(getCourseProcess, ({ browse_id }, { world, session }) => {
  const own = studyRecords(world).filter(({ user_id }) => user_id === session.userId);
  const { special_column_id, goods_id } = found(
    own.find(({ id }) => id === Number(browse_id)),
    '学习记录不存在',
  );
  const course = contentOf(special_column_id ?? goods_id);
  const finished = own.filter((record) => record.special_column_id === special_column_id && record.degree >= 100);
  return {
    name: course?.name,
    special_column_id,
    task_progress: [
      { type: 10, finish_num: finished.length, total_num: course?.lessons.length },
      { type: 1, finish_num: 3, total_num: 3 },
      { type: 2, finish_num: 1, total_num: 2 },
      { type: 3, finish_num: 0, total_num: 1 },
    ],
  };
});
