import type { ScreenProps } from '@/core/navigation/routes';
import { CourseForm } from '../student/CourseForm';

const titles: Record<string, string> = { 1: '学员认证', 2: '多课程申报' };

/** Applies as a student: for the first time, again after a refusal, or for a further course. */
export default function StudentNewIdentityPage({ route }: ScreenProps<'StudentNewIdentityPage'>) {
  const { pageType, data, callback } = route.params ?? {};
  return <CourseForm title={titles[pageType || 1] ?? ''} course={data} callback={callback} />;
}
