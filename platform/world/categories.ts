/*
 * Says which category and kind each picture shape belongs to, and turns that table round into a
 * tree of categories with their kinds as children. `makeOne` in goods.ts uses both: it finds the
 * category by id, then the child by the name that `kinds` gives for the shape. The names must
 * therefore match exactly and be unique within a category.
 */
import { categoryIds } from '@/core/codes/categories';
import type { GoodsPicture } from '../pictures';

export interface Category {
  id: number;
  name: string;
  children: { id: number; name: string }[];
}

/** What kind of thing each shape is. */
export const kinds: Record<GoodsPicture['shape'], [category: number, name: string]> = {
  flap: [categoryIds.bags, '链条包'],
  tote: [categoryIds.bags, '托特包'],
  handle: [categoryIds.bags, '手提包'],
  bucket: [categoryIds.bags, '水桶包'],
  backpack: [categoryIds.bags, '双肩包'],
  clutch: [categoryIds.bags, '手拿包'],
  hobo: [categoryIds.bags, '腋下包'],
  camera: [categoryIds.bags, '相机包'],
  wallet: [categoryIds.bags, '钱包'],
  round: [categoryIds.watches, '日历腕表'],
  chrono: [categoryIds.watches, '计时腕表'],
  diver: [categoryIds.watches, '潜水腕表'],
  square: [categoryIds.watches, '方形腕表'],
  jewel: [categoryIds.watches, '珠宝腕表'],
  jacket: [categoryIds.clothes, '外套'],
  coat: [categoryIds.clothes, '风衣'],
  dress: [categoryIds.clothes, '连衣裙'],
  sweater: [categoryIds.clothes, '毛衣'],
  ring: [categoryIds.jewellery, '戒指'],
  necklace: [categoryIds.jewellery, '项链'],
  pearls: [categoryIds.jewellery, '珍珠'],
  earrings: [categoryIds.jewellery, '耳饰'],
  bangle: [categoryIds.jewellery, '手镯'],
  bracelet: [categoryIds.jewellery, '手链'],
  pump: [categoryIds.shoes, '高跟鞋'],
  sneaker: [categoryIds.shoes, '运动鞋'],
  loafer: [categoryIds.shoes, '乐福鞋'],
  boot: [categoryIds.shoes, '靴子'],
  scarf: [categoryIds.accessories, '丝巾'],
  belt: [categoryIds.accessories, '腰带'],
  sunglasses: [categoryIds.accessories, '眼镜'],
  pen: [categoryIds.other, '文具'],
  suitcase: [categoryIds.other, '旅行箱'],
};

/**
 * A category that `kinds` uses needs a name here, or `makeOne` finds no category for its goods and
 * throws.
 */
const names = {
  [categoryIds.bags]: '箱包',
  [categoryIds.watches]: '腕表',
  [categoryIds.clothes]: '服装',
  [categoryIds.jewellery]: '首饰',
  [categoryIds.shoes]: '鞋靴',
  [categoryIds.accessories]: '配饰',
  [categoryIds.other]: '其他',
};

export const makeCategories = (): Category[] =>
  Object.entries(names).map(([key, name]) => {
    // Object keys come back as strings, and the strict comparison below needs a number.
    const id = Number(key);
    const own = Object.values(kinds).filter(([category]) => category === id);
    // Category 3 would number its kinds 301, 302 and so on, in the order of `kinds`; ids stay
    // distinct up to 99 kinds.
    return { id, name, children: own.map(([, kind], index) => ({ id: id * 100 + index + 1, name: kind })) };
  });
