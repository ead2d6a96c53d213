import { get } from '@/core/request/endpoint';

/** Succeeds when the user's course may be opened. */
export const getCourseStatus = get<{ users_course_id: number }>('api/v1/course/status');
