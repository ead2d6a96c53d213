/*
 * Holds the price list of care projects, grouped by category, and the top-up options. Rows are
 * written in whole yuan and turned into hundredths on load, the unit in which orders, balances and
 * charges count. Project ids have to be unique across the groups, since findProject searches them
 * as one flat list.
 */
import { categoryIds } from '@/core/codes/categories';
import type { ProjectGroup } from '@/features/care/types';

type Row = [id: number, name: string, desc: string, yuan: number, listed: number];

/**
 * Gives a project a single price level: row 101 at 199 yuan becomes nurse_sub_id 1010 with
 * b_end_price 19900.
 */
const group = (name: string, category_id: number, rows: Row[], brand_id = 0): ProjectGroup => ({
  name,
  is_vqo: 1,
  category_id,
  brand_id,
  sub: rows.map(([id, title, desc, yuan, listed]) => ({
    id,
    name: title,
    desc,
    nurse_level: [{ nurse_sub_id: id * 10, b_end_price: yuan * 100, underline_price: listed * 100 }],
  })),
});

export const projectGroups = [
  group('清洁保养', categoryIds.bags, [
    [101, '整包深度清洁', '内外除尘去污，皮面滋养', 199, 259],
    [102, '除霉除味', '臭氧杀菌，内衬单独处理', 129, 169],
  ]),
  group('皮面修复', categoryIds.bags, [
    [111, '边角补色', '磨损处调色修补，最多四角', 269, 359],
    [112, '边油重做', '铲除旧边油，手工重新封边', 239, 299],
    [113, '整包改色', '仅限由浅改深，约 15 个工作日', 1280, 1680],
  ]),
  group('五金与配件', categoryIds.bags, [
    [121, '五金抛光翻新', '去氧化与细小划痕', 299, 399],
    [122, '拉链更换', '同色同规格拉链', 189, 239],
  ]),
  group('机芯', categoryIds.watches, [
    [201, '机芯洗油保养', '全拆清洗点油，质保一年', 1580, 1980],
    [202, '更换电池', '含防水检测', 120, 180],
  ]),
  group('外观', categoryIds.watches, [[211, '表壳表带抛光', '还原拉丝与镜面', 499, 699]]),
  group('首饰焕新', categoryIds.jewellery, [
    [301, '超声清洗抛光', '适用于 K 金与铂金', 99, 159],
    [302, '镶口加固', '逐颗检查爪镶', 160, 220],
  ]),
  group('鞋靴护理', categoryIds.shoes, [
    [401, '鞋靴精洗', '鞋面、鞋底与内里', 129, 199],
    [402, '贴底换跟', '进口橡胶底', 219, 289],
  ]),
  group(
    '高定皮具',
    1,
    [
      [501, '稀有皮深层护理', '鳄鱼皮、鸵鸟皮专用', 699, 999],
      [502, '手工缝线修复', '蜜蜡线双针缝制', 880, 1180],
    ],
    259,
  ),
];

/**
 * Gives undefined for an unknown id, so the caller has to refuse it.
 */
export const findProject = (id: number) => projectGroups.flatMap(({ sub = [] }) => sub).find((one) => one.id === id);

/**
 * Ids follow the position, so a new option belongs at the end; the first is id 1, 50000 paid and
 * 2000 given on top.
 */
export const depositOptions = [
  [500, 20],
  [1000, 50],
  [3000, 240],
  [5000, 500],
].map(([yuan = 0, gift = 0], index) => ({ id: index + 1, recharge_amount: yuan * 100, gift_amount: gift * 100 }));
