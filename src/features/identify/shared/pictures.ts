import { buildSettings } from '@/core/config';

/** The fixed pictures of the service's own pages. */
export const identPicture = (name: string) => `${buildSettings.identPictures}${name}.png`;

/** One picture for each group of goods, in the order of the experts' groups. */
export const samples = [
  { name: '箱包', url: identPicture('bag') },
  { name: '腕表', url: identPicture('watch') },
  { name: '首饰', url: identPicture('jewellery') },
  { name: '服装', url: identPicture('clothes') },
  { name: '鞋靴', url: identPicture('shoes') },
];
