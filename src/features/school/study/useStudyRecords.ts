import { useRef } from 'react';
import { isOk } from '@/core/request/outcome';
import { usePager } from '@/ui/list/usePager';
import { useRecord } from '@/ui/page/useRecord';
import { getBrowseProgress, getCourseProcess } from '../api';
import { quietly } from '../components/lists';
import type { ProgressSummary, StudyRecord } from '../types';

type RecordType = 1 | 2;

/** Asks for the page after those that have come of one type. */
async function readOn(come: Record<RecordType, number>, record_type: RecordType, per_page: number) {
  const reply = await getBrowseProgress({ page: come[record_type] + 1, per_page, record_type });
  const rows = reply?.data?.data;
  if (!isOk(reply) || !rows) return reply;
  if (rows.length > 0) come[record_type] += 1;
  // Its total is that of one type, and the list holds both.
  return { ...reply, data: { data: rows.map((row) => ({ ...row, record_type })) } };
}

const taskTypes = [10, 1, 2, 3];

/** The user's study records, and the progress of the course studied last. */
export function useStudyRecords() {
  /** How many pages of each type have come. */
  const pages = useRef({ 1: 0, 2: 0 });
  const records = usePager<StudyRecord>({
    ...quietly,
    end: 'never',
    focus: 'quiet',
    async ask({ page, per_page }) {
      // Type 2 follows once a page of type 1 comes empty. A list that is brought up to date keeps the rows that it has
      // shown: there it follows a page that isn't full, too.
      const enough = page === 1 && pages.current[2] > 0 ? per_page : 1;
      if (page === 1) pages.current = { 1: 0, 2: 0 };
      const come = pages.current;
      const reply = await readOn(come, 1, per_page);
      const rows = reply?.data?.data ?? [];
      if (!isOk(reply) || rows.length >= enough) return reply;
      const rest = await readOn(come, 2, per_page);
      return rest?.data?.data ? { ...rest, data: { data: [...rows, ...rest.data.data] } } : rest;
    },
  });
  const [first] = records.rows;
  const firstLesson = first?.record_type === 1 ? first : undefined;
  const askProgress = async () =>
    firstLesson
      ? getCourseProcess({ browse_id: firstLesson.id, goods_name: firstLesson.goods?.name })
      : { code: 0, data: {} };
  const progress = useRecord({
    ask: records.answered ? askProgress : undefined,
    // The card stays as it is until the progress of another course has come.
    renewOn: firstLesson && `${firstLesson.id} ${firstLesson.degree}`,
    read: (process): ProgressSummary => ({
      ...process,
      firstLesson,
      task_progress: taskTypes.map((type) => ({ ...process.task_progress?.find((task) => task.type === type), type })),
    }),
    focus: true,
    isQuiet: true,
  });
  return { records, progress };
}
