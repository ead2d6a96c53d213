import { groupBy } from 'es-toolkit/array/groupBy';
import { orderBy } from 'es-toolkit/array/orderBy';
import { mapValues } from 'es-toolkit/object/mapValues';
import { listIn } from '@/core/format/text';
import type { ServicePrice } from '../api';
import type { Expert, IdentCase } from './api';

/** The heaviest expert of each group first. */
export const categorizeAndSortData = (experts: Expert[]) =>
  mapValues(
    groupBy(experts, ({ type }) => type),
    (group) => orderBy(group, ['weight'], ['desc']),
  );

const services = { image: 1, listing: 3, real: 4, quor: 7 };
export type Service = keyof typeof services;
/** In yuan. */
export type Prices = Record<Service, { price: number; member: number }>;

/** Nothing when a price is missing: a part of a price list misleads. */
export function readPrices(rows: ServicePrice[]): Prices | undefined {
  const found = mapValues(services, (id) => rows.find((row) => row.id === id));
  if (Object.values(found).includes(undefined)) return undefined;
  return mapValues(found, (row) => ({
    price: (row?.appraisal ?? 0) / 100,
    member: (row?.member_price ?? 0) / 100,
  }));
}

/** The pictures of the photo points; where there are no points, the further ones. */
export function casePictures({ photos, other_pic }: IdentCase) {
  const points = listIn<{ image?: string }>(photos);
  const urls = points.length > 0 ? points.map((point) => point?.image) : (other_pic?.split(',') ?? []);
  return urls.filter((url): url is string => Boolean(url));
}

/** For a viewer of single pictures. */
export const previewOf = (url: string) => ({ url: `${url}?x-oss-process=style/preview-iden` });
