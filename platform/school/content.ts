/*
 * Answers the queries for the school's contents, teachers and brands. Content lists go through one
 * helper that filters the stored contents, turns them into rows and cuts out the page; the queries
 * differ just in the condition they hand to it. Conditions arrive as text or numbers and are
 * compared as numbers, and an empty one lets everything pass. The filter options are drawn from
 * the same contents, with the ids that the list query then compares.
 */
import { uniq } from 'es-toolkit';
import {
  getBrandDetail,
  getFilter,
  getFreeGoldSearch,
  getNewContentList,
  getSxyBrand,
  getTeacherMaterialList,
  getTeachersList,
  getTopNewContentList,
} from '@/features/school/api';
import { answer, page } from '../answer';
import { hasWord } from '../records';
import { contents, levels, points, type SchoolContent, teacherOf, teachers } from './contents';
import { brandsOf, contentRowOf, teacherRowOf } from './rows';

/** An empty condition lets everything pass. */
const fits = (wanted: unknown, value: unknown) => !wanted || Number(wanted) === value;

/**
 * The condition sees the stored content, not the row, because level, point and isPinned are
 * missing from the row. Paging comes last, so that it works on the matches alone.
 */
const listed = (paging: { page?: number; per_page?: number }, keep: (content: SchoolContent) => boolean) =>
  page(contents.filter(keep).map(contentRowOf), paging);

answer(getTopNewContentList, (query) =>
  listed(query, ({ subject, isPinned }) => isPinned && fits(query.subject_type, subject)),
);

// The category counts just for search_type 2 and the brand just for 3; otherwise these ids are
// ignored even when sent. Under 3 a content without brands drops out even if no brand is wanted,
// since some finds nothing to pass.
answer(getNewContentList, (query, { world }) =>
  listed(
    query,
    (content) =>
      fits(query.subject_type, content.subject) &&
      fits(query.type, content.type) &&
      fits(query.teacher_id, content.teacher_id) &&
      fits(query.course_level, content.level) &&
      fits(query.identification_point_id, content.point) &&
      (Number(query.search_type) !== 2 || fits(query.goods_category_id, content.category)) &&
      (Number(query.search_type) !== 3 || brandsOf(world, content).some(({ id }) => fits(query.brand_id, id))),
  ),
);

answer(getFilter, ({ subject_type }, { world }) => {
  // Teachers, points, categories and brands are offered from the contents of the chosen subject,
  // so that an option leads to at least one of them. Types and levels are listed in full.
  const own = contents.filter(({ subject }) => fits(subject_type, subject));
  const categorys = world.categories
    .filter(({ id }) => own.some(({ category }) => category === id))
    .map(({ id, name }) => ({ id, name }));
  // Ids of types, levels and points are the place plus one, the numbering that contents uses: the
  // fourth type, a course, is 4. uniq compares by identity, which works because teacherOf and
  // brandsOf hand out the shared objects and not copies.
  return {
    goods_type: ['图文', '音频', '视频', '课程'].map((name, place) => ({ id: place + 1, name })),
    teacher_list: uniq(own.map(teacherOf)).map(({ id, name }) => ({ teacher: { id, name } })),
    course_level_list: levels.map((name, place) => ({ son_category_id: place + 1, name })),
    identification_point_list: points
      .map((name, place) => ({ identification_point: { id: place + 1, name } }))
      .filter(({ identification_point: { id } }) => own.some(({ point }) => point === id)),
    goods_category_list: categorys.map((goods_category) => ({ son_category_id: goods_category.id, goods_category })),
    brand_list: uniq(own.flatMap((content) => brandsOf(world, content))).map(({ id, name, logo }) => ({
      id,
      name,
      logo,
    })),
    categorys,
  };
});

// A brand counts here under any of its categories, while brandsOf looks at the first one alone.
answer(getSxyBrand, ({ category_id, ...paging }, { world }) =>
  page(
    world.brands.filter(({ category_ids }) => category_ids.includes(Number(category_id))),
    paging,
  ),
);

// The search word is also called name, so it is split off before the rest goes on as paging.
answer(getFreeGoldSearch, ({ name, ...paging }) =>
  listed(paging, (content) => hasWord(name, content.name, content.introduction, teacherOf(content).name)),
);

// The teachers go out as a whole list, without paging.
answer(getTeachersList, () => teachers.map(teacherRowOf));
answer(getTeacherMaterialList, (query) =>
  listed(query, ({ type, teacher_id }) => fits(query.type, type) && fits(query.teacher_id, teacher_id)),
);

// A brand's entry has the id of the brand.
answer(getBrandDetail, (query, { world }) =>
  listed(
    query,
    (content) => fits(query.type, content.type) && brandsOf(world, content).some(({ id }) => fits(query.id, id)),
  ),
);
