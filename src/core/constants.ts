import { AppConfig } from './config';

export { GoodClass, GoodClassArray } from './grades';
export { saleSources } from './saleSources';

/** The kinds of classes at the business school. */
export const LessonClass: Record<number, string> = {
  1: '箱包鉴定班',
  2: '腕表鉴定班',
  3: '鞋服鉴定班',
  4: '箱包养护班',
  5: '腕表维修班',
  6: '运营班',
  7: '首饰鉴定班',
  8: '高阶实训班',
  9: '游学班',
  10: '复训班',
};

export const lessonLevelArr = [
  { id: 1, name: '小白学习' },
  { id: 2, name: '小白到入门' },
  { id: 3, name: '入门到精通' },
  { id: 4, name: '线下课程' },
];

/** What comes with an item. */
export const ACCESSORIED_MAP: Record<number, string> = { 1: '保卡', 2: '票据', 3: '全套', 4: '盒子', 5: '尘袋' };

/** Rows that a list draws as a skeleton until its first page arrives. */
export const loadDataBase = Array.from({ length: 16 }, (_, index) => ({ id: index + 1, isLoading: true }));

/** Shared pages, to be completed with the id. */
export const ShopDetailH5 = `${AppConfig.htmlUrl}/pages/shop/index?shop_id=`;
export const OrvaneH5 = `${AppConfig.htmlUrl}/pages/pavi/index?id=`;
