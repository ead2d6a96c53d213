import type { LibraryBrand, LibraryEntry } from '../types';

const isKnown = (name = '') => !name?.includes('未知');

/** What the goods library shows under a brand: its series (`type` 1), filled up to five with kinds of things (2). */
export function entriesOf(brand: LibraryBrand) {
  const known = (list: LibraryEntry[] | undefined, type: 1 | 2) =>
    (list ?? []).filter(({ name }) => isKnown(name)).map((entry) => ({ ...entry, type }));
  const series = known(brand.series_items, 1);
  const all = [...series, ...known(brand.child_category_items, 2)];
  return { childList: series.length < 5 ? all.slice(0, 5) : series, countTotal: all.length };
}

export const isListed = (brand: LibraryBrand) => isKnown(brand.chinese_brand_name) && entriesOf(brand).countTotal > 0;
