import type { CourseId } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { getParameterByName } from '@/core/format/text';
import type { SchoolEntry, StripEntry, Teacher } from '../types';

type Id = number | string | undefined;

export interface Introduced extends StripEntry {
  id: number;
  introduceimg?: string;
  introduce?: string;
  share_desc?: string;
  brand_id?: string | number;
}

export const stripEntryOf = (row: SchoolEntry): Introduced => ({
  ...row,
  icon: row.cover_link,
  title: row.name,
  url: row.link,
});

const hiddenTeachers = [16, 18];

export const teacherEntries = (rows: Teacher[]): Introduced[] =>
  rows
    .filter(({ id }) => !hiddenTeachers.includes(Number(id)))
    .map((row) => ({ ...row, icon: row.head_photo, title: row.name, introduceimg: row.introduce_img }));

/** The place of the entry with that id, -1 when there is none; without an id the first. */
export const placeOf = (entries: StripEntry[], selectedid: Id) =>
  entries.findIndex(({ id }) => !selectedid || String(id) === String(selectedid));

/** A brand is also found by a brand id; what isn't found is the first. */
export function brandPlaceOf(entries: Introduced[], selectedid: Id) {
  const found = entries.findIndex(({ id, brand_id }) =>
    `${id},${brand_id ?? ''}`.split(',').includes(String(selectedid)),
  );
  return entries.length > 0 ? Math.max(0, selectedid ? found : 0) : -1;
}

const entryOfCategory: Record<number, number> = {
  [categoryIds.bags]: 58,
  [categoryIds.watches]: 59,
  [categoryIds.shoes]: 60,
  [categoryIds.jewellery]: 61,
};

/** The dictionary entry that a goods category opens on; an entry of another category never stands in. */
export const categoryPlaceOf = (entries: Introduced[], category?: number) =>
  entries.findIndex(({ id }, place) =>
    category && Object.values(entryOfCategory).includes(id) ? id === entryOfCategory[category] : place === 0,
  );

export const isContentPage = (address: string) => /\/content\/(content|index)/.test(address);

/** How the address of a content's page names it. */
export function contentIdOf(address: string): CourseId | undefined {
  const name = ['md5_id', 'id', 'resource_id', 'cid'].find((key) => getParameterByName(key, address));
  return name ? { [name === 'cid' ? 'resource_id' : name]: getParameterByName(name, address) } : undefined;
}
