/*
 * Turns a table of countries and regions into the records that the app's `Country` type describes,
 * in the order of the table and with a flag picture by code.
 */
import type { Country } from '@/core/api/app';
import { pictureUrl } from '../pictures';

/**
 * Area codes have no plus sign and are not unique: US and CA share 1, so only `code` tells the
 * rows apart.
 */
const rows: [name: string, ename: string, code: string, areacode: string][] = [
  ['中国', 'China', 'CN', '86'],
  ['中国香港', 'Hong Kong', 'HK', '852'],
  ['中国澳门', 'Macao', 'MO', '853'],
  ['中国台湾', 'Taiwan', 'TW', '886'],
  ['日本', 'Japan', 'JP', '81'],
  ['韩国', 'South Korea', 'KR', '82'],
  ['新加坡', 'Singapore', 'SG', '65'],
  ['马来西亚', 'Malaysia', 'MY', '60'],
  ['泰国', 'Thailand', 'TH', '66'],
  ['越南', 'Vietnam', 'VN', '84'],
  ['印度尼西亚', 'Indonesia', 'ID', '62'],
  ['菲律宾', 'Philippines', 'PH', '63'],
  ['阿联酋', 'United Arab Emirates', 'AE', '971'],
  ['美国', 'United States', 'US', '1'],
  ['加拿大', 'Canada', 'CA', '1'],
  ['英国', 'United Kingdom', 'GB', '44'],
  ['法国', 'France', 'FR', '33'],
  ['德国', 'Germany', 'DE', '49'],
  ['意大利', 'Italy', 'IT', '39'],
  ['西班牙', 'Spain', 'ES', '34'],
  ['荷兰', 'Netherlands', 'NL', '31'],
  ['比利时', 'Belgium', 'BE', '32'],
  ['瑞士', 'Switzerland', 'CH', '41'],
  ['俄罗斯', 'Russia', 'RU', '7'],
  ['澳大利亚', 'Australia', 'AU', '61'],
  ['新西兰', 'New Zealand', 'NZ', '64'],
];

/**
 * CN gets `flag/cn.png`; TW has an empty `nationalflag`, so a reader must cope with a missing
 * picture.
 */
export const makeCountries = (): Country[] =>
  rows.map(([name, ename, code, areacode]) => ({
    name,
    ename,
    code,
    areacode,
    nationalflag: code === 'TW' ? '' : pictureUrl(`flag/${code.toLowerCase()}.png`),
  }));
