import { useRef } from 'react';
import { isOk } from '@/core/request/outcome';
import { usePager } from '@/ui/list/usePager';
import { useRecord } from '@/ui/page/useRecord';
import { getBrowseProgress, getCourseProcess } from '../api';
import { quietly } from '../components/lists';
import type { ProgressSummary, StudyRecord } from '../types';

/** Reads the records of type 1 until a page comes empty, then those of type 2; the first page may hold both. */
function recordReader(startsWithBoth = false) {
  const read = { 1: 0, 2: 0 };
  const ask = async (record_type: 1 | 2, per_page: number) => {
    const reply = await getBrowseProgress({ page: read[record_type] + 1, per_page, record_type });
    const rows = reply?.data?.data;
    if (!isOk(reply) || !rows?.length) return reply;
    read[record_type] += 1;
    return { ...reply, data: { ...reply.data, data: rows.map((row) => ({ ...row, record_type })) } };
  };
  return {
    hasBoth: () => read[2] > 0,
    async next(per_page: number) {
      const reply = await ask(1, per_page);
      const rows = reply?.data?.data ?? [];
      // A full page may be followed by more of type 1, which come first.
      const hasAll = rows.length === 0 || (startsWithBoth && rows.length < per_page);
      if (!isOk(reply) || !hasAll) return reply;
      const rest = await ask(2, per_page);
      return rest?.data?.data ? { ...rest, data: { ...rest.data, data: [...rows, ...rest.data.data] } } : rest;
    },
  };
}

const taskTypes = [10, 1, 2, 3];

/** The user's study records, and the progress of the course studied last. */
export function useStudyRecords() {
  const reader = useRef(recordReader());
  const records = usePager<StudyRecord>({
    ...quietly,
    end: 'never',
    focus: 'quiet',
    ask: ({ page, per_page }) => {
      // A list that is brought up to date keeps the rows that it has shown.
      if (page === 1) reader.current = recordReader(reader.current.hasBoth());
      return reader.current.next(per_page);
    },
  });
  const [first] = records.rows;
  const firstLesson = first?.record_type === 1 ? first : undefined;
  const process = useRecord({
    ask: firstLesson && (() => getCourseProcess({ browse_id: firstLesson.id, goods_name: firstLesson.goods?.name })),
    of: [firstLesson?.id],
    renewOn: firstLesson?.degree,
    focus: true,
    isQuiet: true,
  }).data;
  const summary: ProgressSummary | undefined = process && {
    ...process,
    firstLesson,
    task_progress: taskTypes.map((type) => ({ ...process.task_progress?.find((task) => task.type === type), type })),
  };
  return { records, summary };
}
