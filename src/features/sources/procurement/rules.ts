import { pick } from 'es-toolkit/object/pick';
import { pickBy } from 'es-toolkit/object/pickBy';
import { categoryIds } from '@/core/codes/categories';
import { isOneOf } from '@/core/codes/isOneOf';
import { commaList } from '@/core/format/text';
import type { FilterDrawerResult } from '@/erp/common/filter/types';
import type { PurchaseFindOrder, PurchaseFindQuery } from '../types';

/** A tab ends a search by photo; another category has other brands and series. */
export function withCategory({ spu_ids: _, ...query }: PurchaseFindQuery, category_id?: number): PurchaseFindQuery {
  return category_id === query.category_id ? query : { ...pick(query, ['search', 'is_urgent']), category_id };
}

/** Of the old query only the keyword outlives a confirmed filter. */
export const withFilter = ({ search }: PurchaseFindQuery, result: FilterDrawerResult) =>
  pickBy({ ...result, search }, Boolean) as PurchaseFindQuery;

/** The photos of the order, or else the picture of the catalogue. */
export function picturesOf({ photo, platform_item }: PurchaseFindOrder) {
  const photos = commaList(photo);
  return photos.length > 0 ? photos : commaList(platform_item?.media?.official_positive_images);
}

/** Clothes, jewellery and shoes come in sizes. */
export const hasSize = ({ platform_item }: PurchaseFindOrder) =>
  isOneOf(platform_item?.category_id ?? 0, [categoryIds.clothes, categoryIds.jewellery, categoryIds.shoes]);
