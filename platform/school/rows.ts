/*
 * Turns the school's teachers and contents into the rows that its queries answer with, and picks
 * the brands of a content. Numbers that would otherwise need storing are derived from the id, so
 * they stay the same from call to call. For brands, 702 % 3 is 0 and gives the first alone, while
 * 703 % 3 is 1 and adds the second.
 */
import type { Content, Teacher } from '@/features/school/types';
import { pictureUrl } from '../pictures';
import type { World } from '../world';
import { type SchoolContent, schoolPicture, teacherOf, type teachers } from './contents';

/**
 * The portrait is numbered 40 plus the id within the folder named by face: teacher 3 has
 * woman/43.jpg.
 */
export const teacherRowOf = ({ id, name, face, about }: (typeof teachers)[number]): Teacher => ({
  id,
  name,
  head_photo: pictureUrl(`${face}/${40 + id}.jpg`),
  introduce_img: schoolPicture(`teacher-${id}`),
  share_desc: about,
});

/**
 * Ids divisible by 3, such as 702, can be watched in part for free. Visits lie between 320 and
 * 9319: for 701, 701 * 613 leaves 6713 after division by 9000, which makes 7033.
 */
export const contentRowOf = (content: SchoolContent): Content => ({
  id: content.id,
  name: content.name,
  type: content.type,
  cover_img_url: content.cover,
  subtitle: content.introduction,
  is_part_watch_free: content.id % 3 === 0,
  teacher: teacherRowOf(teacherOf(content)),
  visit_num: 320 + ((content.id * 613) % 9000),
});

/** The brands that a content takes its examples from: the first of its category, and one more. */
export const brandsOf = (world: World, { id, category }: SchoolContent) =>
  world.brands
    .filter(({ category_ids }) => category_ids[0] === category)
    .filter((_, place) => place === 0 || place === id % 3);
