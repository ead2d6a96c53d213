import type { PlatformItem } from '../types';

export const sizeName = ({ official_size_subtable: size }: PlatformItem) => `${size?.name_en ?? ''}${size?.name ?? ''}`;

/** What one of a style's sizes is called beside the others. */
export const sizeChoice = (item: PlatformItem) => sizeName(item) || item.series?.name || item.title;
