import type { ContentQuery } from '../api';

/** What the lesson filter sets, by the names of the request. */
export type LessonChoices = Pick<ContentQuery, 'type' | 'teacher_id' | 'course_level' | 'identification_point_id'>;

export interface LessonFilter {
  choices: LessonChoices;
  /** A category or a brand: the one that was applied last. */
  by?: { search_type: 2; goods_category_id: number } | { search_type: 3; brand_id: number };
}

/** The filter that a subject opens with; authentication (1) shows only courses (4) at first. */
export const startFilter = (subject: unknown): LessonFilter => ({ choices: Number(subject) === 1 ? { type: 4 } : {} });

export const queryOf = ({ choices, by }: LessonFilter) => ({ search_type: 0, ...by, ...choices });
