import { categoryIds } from '@/core/codes/categories';
import { buildSettings } from '@/core/config';
import { concatenate } from '@/core/format/text';
import type { OfficialSize } from '@/features/estimates/types';

/** The brand whose bags have official colours and sizes, and a year code. */
export const officialBrandId = 259;

export const hasOfficialTables = (brand_id: unknown, category_id: unknown) =>
  Number(brand_id) === officialBrandId && Number(category_id) === categoryIds.bags;

export const estimatePicture = (name: string) => `${buildSettings.estimatePictures}${name}.png`;

/** A size as bids name it. */
export const bidSize = (size: OfficialSize, brand_id: number): OfficialSize => ({
  ...size,
  name_en: brand_id === officialBrandId ? inCm(size.name_en) : concatenate(size.name, size.name_en, size.width),
});

export const inCm = (size?: string) => (size ? `${size}CM` : '');
