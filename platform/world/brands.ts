/*
 * Builds the sample brands from a short table of names and category ids. The position of a row
 * decides the brand's id, apart from the one brand that takes `officialBrandId`, and the English
 * name also yields the filing letter and the logo path.
 */
import { categoryIds } from '@/core/codes/categories';
import { pictureUrl } from '../pictures';

export interface Brand {
  id: number;
  name: string;
  chinese_brand_name: string;
  english_brand_name: string;
  /** The letter it is filed under. */
  pinyin: string;
  logo: string;
  category_ids: number[];
}

/**
 * Add new rows at the end: one put in between shifts the ids of all rows after it, except the
 * official brand's.
 */
const rows: [english: string, chinese: string, ...categories: number[]][] = [
  ['CORVELLE', '珂薇尔', categoryIds.bags, categoryIds.clothes, categoryIds.shoes],
  ['OSTRELLE', '奥瑟莉', categoryIds.bags],
  ['BELISANDE', '贝丽桑', categoryIds.bags],
  ['MARVENTO', '玛梵图', categoryIds.bags, categoryIds.accessories],
  ['TAVARRO', '塔瓦罗', categoryIds.bags],
  ['FIORENNE', '菲欧恩', categoryIds.bags, categoryIds.clothes],
  ['LUNARETTE', '露娜瑞', categoryIds.bags],
  ['HALVERN', '赫尔文', categoryIds.watches],
  ['ORBISSON', '奥比森', categoryIds.watches],
  ['NORDHELM', '诺德海姆', categoryIds.watches],
  ['TESSARO', '泰萨罗', categoryIds.watches],
  ['SELENQUE', '瑟兰珂', categoryIds.watches, categoryIds.jewellery],
  ['AMARISSE', '阿玛瑞', categoryIds.jewellery],
  ['PERLAINE', '珀兰', categoryIds.jewellery],
  ['STRADELLO', '斯黛洛', categoryIds.shoes],
  ['CAVRENNE', '卡芙伦', categoryIds.shoes],
  ['WRENMOOR', '雷恩摩尔', categoryIds.clothes],
  ['OTTAVINE', '奥塔文', categoryIds.accessories],
  ['SOIRELLE', '丝芮尔', categoryIds.accessories],
  ['PENMARQ', '潘玛克', categoryIds.other],
  ['DROSSELIN', '卓赛琳', categoryIds.other],
];

/** The maker whose official colours, sizes and years the app asks for, under the number by which the app knows it. */
export const officialBrandId = 259;

/**
 * The first row gets 101 and the third 103; OSTRELLE, the second, gets 259, so 102 stays free. Ids
 * from the table would reach 259 only with a 159th row.
 */
export const makeBrands = (): Brand[] =>
  rows.map(([english, chinese, ...categories], index) => ({
    id: english === 'OSTRELLE' ? officialBrandId : 101 + index,
    name: `${english}/${chinese}`,
    chinese_brand_name: chinese,
    english_brand_name: english,
    pinyin: english.charAt(0),
    logo: pictureUrl(`brand/${english.toLowerCase()}.png`),
    category_ids: categories,
  }));
