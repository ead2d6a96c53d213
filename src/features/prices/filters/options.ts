/*
 * Fixed option lists that the table of filters uses instead of asking the server. What the helpers
 * put in `id` is what a request sends, except for sizes, which send their two bounds.
 */
import type { AttributeOption } from '../types';

type Options = readonly AttributeOption[];

/**
 * The text is its own id, so rewording an option also changes the request.
 */
const byText = (...names: string[]): Options => names.map((name) => ({ id: name, name }));
/**
 * The id comes from the place: with step 10 the third name gets (2 + 1) * 10 = 30. A name inserted
 * in the middle would shift the ids after it.
 */
const byNumber = (step: number, ...names: string[]): Options =>
  names.map((name, place) => ({ id: (place + 1) * step, name }));
const size = (name: string, length_start: number, length_end: number) => ({ id: name, name, length_start, length_end });

export const casesListConst = byText(
  '钢',
  '不锈钢',
  '白金',
  '黄金',
  '玫瑰金',
  '铂金',
  '钛合金',
  '陶瓷',
  '镀金',
  '镶钻',
  '青铜',
);
export const sizeListConst: Options = [
  size('36mm以下', 0, 36),
  size('36-39mm', 36, 39),
  size('39-45mm', 39, 45),
  size('42-45mm', 42, 45),
  size('45mm以上', 45, 9999),
];
export const moveListConst = byText('石英', '机械', '自动机械', '手动机械', '智能表');
export const shoesTypeListConst = byNumber(10, '厚底', '平跟', '粗跟', '细跟', '坡跟', '变异跟');
export const sexListConst = byText('男士', '女士', '童鞋', '男女通用');
export const heelHeightListConst = byNumber(10, '低跟<3cm', '中跟3-5cm', '高跟5-8cm', '超高跟>8cm');
export const upperHeightListConst = byNumber(10, '无帮', '低帮', '中帮', '高帮');
export const toeStyleListConst = byNumber(10, '圆头', '尖头', '方头', '露趾', '其他');
export const closingMethodListConst = byNumber(10, '系带', '套脚', '搭扣', '拉链', '其他');
export const soleMaterialListConst = byText('橡胶底', '牛筋底', 'PU底', '真皮鞋底', '塑料鞋底', '其他');
export const seasonListConst = byNumber(1, '春夏', '秋冬', '四季');
/**
 * Id 0 still reaches the request, since `getSearchData` tests the option and not its id.
 */
export const diamondListConst: Options = [
  { id: 1, name: '有钻' },
  { id: 0, name: '无钻' },
];
