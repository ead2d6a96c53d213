/*
 * Loads the course groups, translates between a category's id and its name, and holds the label,
 * text and tone for each course status. The two translations are not exact inverses: where names
 * repeat, going from id to name and back may end at a lower id.
 */
import { getUserCertification } from '@/core/api';
import { together } from '@/core/request/together';
import type { Tone } from '@/ui/text/Tag';
import { getCourseType } from '../api';
import { studentStatus } from '../codes';
import type { CourseGroup, StudentStatus } from '../types';

/** The category that is offered by whether the user is a student already. */
export const reservedCategory = 20;

/**
 * Keeps the order of the groups; one without `son_list` adds nothing.
 */
export const categoriesOf = (groups: CourseGroup[] = []) => groups.flatMap(({ son_list }) => son_list ?? []);

/**
 * If an id occurs twice, the last entry gives the name. An unknown id gives ''.
 */
export const categoryName = (groups: CourseGroup[] | undefined, id?: number) =>
  categoriesOf(groups).findLast((category) => category.id === id)?.name ?? '';

/** Where names repeat, the lowest id wins. */
export const categoryId = (groups: CourseGroup[], name: string) =>
  Math.min(...categoriesOf(groups).flatMap((category) => (category.name === name ? category.id : [])));

/**
 * `CourseForm` takes the answer apart by position, groups first, so the order matters.
 */
export const askCourses = () => together(getCourseType(), getUserCertification());

type Look = { label: string; text: string; tone: Tone };
const result = (text: string, tone: Tone): Look => ({ label: '审核结果', text, tone });
const stage = (text: string, tone: Tone): Look => ({ label: '学习阶段', text, tone });

/**
 * The key type is a plain number, so a status that is not listed reads as undefined and callers
 * must allow for it.
 */
export const studentStatuses: Record<StudentStatus, Look | undefined> = {
  [studentStatus.newUnderReview]: result('新学员待审核', 'warning'),
  [studentStatus.newFailed]: result('新学员审核失败', 'danger'),
  [studentStatus.studying]: stage('学习中', 'success'),
  [studentStatus.toGraduate]: stage('待毕业', 'warning'),
  [studentStatus.graduated]: stage('已毕业', 'success'),
  [studentStatus.underReview]: result('待审核', 'warning'),
  [studentStatus.failed]: result('审核失败', 'danger'),
  [studentStatus.left]: stage('已退班', 'warning'),
};

/**
 * Failure has two codes, one for new students and one for the others. No status counts as not
 * failed.
 */
export const hasFailed = (status?: StudentStatus) =>
  status === studentStatus.newFailed || status === studentStatus.failed;
