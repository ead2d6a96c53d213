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

const rows: [english: string, chinese: string, ...categories: number[]][] = [
  ['CORVELLE', '珂薇尔', 1, 158, 160],
  ['OSTRELLE', '奥瑟莉', 1],
  ['BELISANDE', '贝丽桑', 1],
  ['MARVENTO', '玛梵图', 1, 161],
  ['TAVARRO', '塔瓦罗', 1],
  ['FIORENNE', '菲欧恩', 1, 158],
  ['LUNARETTE', '露娜瑞', 1],
  ['HALVERN', '赫尔文', 157],
  ['ORBISSON', '奥比森', 157],
  ['NORDHELM', '诺德海姆', 157],
  ['TESSARO', '泰萨罗', 157],
  ['SELENQUE', '瑟兰珂', 157, 159],
  ['AMARISSE', '阿玛瑞', 159],
  ['PERLAINE', '珀兰', 159],
  ['STRADELLO', '斯黛洛', 160],
  ['CAVRENNE', '卡芙伦', 160],
  ['WRENMOOR', '雷恩摩尔', 158],
  ['OTTAVINE', '奥塔文', 161],
  ['SOIRELLE', '丝芮尔', 161],
  ['PENMARQ', '潘玛克', 180],
  ['DROSSELIN', '卓赛琳', 180],
];

export const makeBrands = (): Brand[] =>
  rows.map(([english, chinese, ...categories], index) => ({
    id: 101 + index,
    name: `${english}/${chinese}`,
    chinese_brand_name: chinese,
    english_brand_name: english,
    pinyin: english.charAt(0),
    logo: pictureUrl(`brand/${english.toLowerCase()}.png`),
    category_ids: categories,
  }));
