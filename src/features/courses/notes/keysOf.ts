import type { CourseNote, NoteKeys } from '../types';

/** What a note is stored under: its lesson, or else a task of a class. Half of that names no note. */
export function keysOf({ goods_id, user_course_id, task_id }: Partial<CourseNote>): NoteKeys | undefined {
  if (goods_id) return { goods_id };
  return user_course_id && task_id ? { user_course_id, task_id } : undefined;
}
