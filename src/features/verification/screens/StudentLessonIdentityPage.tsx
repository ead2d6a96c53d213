import type { ScreenProps } from '@/core/navigation/routes';
import { CourseForm } from '../student/CourseForm';

/** The older form for a further course, which notices may still name. */
export default function StudentLessonIdentityPage({ route }: ScreenProps<'StudentLessonIdentityPage'>) {
  return <CourseForm isAddition title="学员认证" callback={route.params?.callback} />;
}
