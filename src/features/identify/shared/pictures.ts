import { buildSettings } from '@/core/config';

/** The fixed pictures of the service's own pages; only one with clear parts is a PNG, which weighs six times as much. */
export const identPicture = (name: string, type: 'jpg' | 'png' = 'jpg') =>
  `${buildSettings.identPictures}${name}.${type}`;

/** One picture for each group of goods, in the order of the experts' groups. */
export const samples = [
  { name: '箱包', url: identPicture('bag') },
  { name: '腕表', url: identPicture('watch') },
  { name: '首饰', url: identPicture('jewellery') },
  { name: '服装', url: identPicture('clothes') },
  { name: '鞋靴', url: identPicture('shoes') },
];
