/*
 * Ties the detector's labels to the app's categories in one table and looks them up in both
 * directions. A category lists several spellings, because labels are compared exactly, case
 * included.
 */
import { categoryIds } from '@/core/codes/categories';
import type { IconName } from '@/ui/Icon';

export const NeededJewelry = ['Necklace', 'Ring', 'Bangle', 'Earring', 'Bracelet', 'Eardrop', 'Brooch'];

/**
 * Split at single spaces below: a doubled space would add an empty label, which `GetCategoryId`
 * would then match when it is called without one.
 */
const clothes =
  'T-Shirt Hoodie Shirt Down-Jacket Dress Jacket Knitted-sweater Sweater Coat POLO Suit Windbreaker Vest Sleeveless Scarf Hat Shorts Short-Skirt';

interface Category {
  id: number;
  name: string;
  icon: IconName;
  /** The detector's labels for it. */
  category: string[];
}

/** What every camera knows. */
export const accessories: [Category, ...Category[]] = [
  { id: categoryIds.bags, name: '箱包', icon: 'shopping-bag', category: ['HandBag', 'HANDBAGS'] },
  { id: categoryIds.watches, name: '腕表', icon: 'watch', category: ['Watch', 'WATCH'] },
  { id: categoryIds.jewellery, name: '首饰', icon: 'gem', category: [...NeededJewelry, 'ACCESSORY'] },
  { id: categoryIds.shoes, name: '鞋靴', icon: 'footprints', category: ['Shoes', 'SHOES'] },
];

export const Categories: Category[] = [
  ...accessories,
  { id: categoryIds.clothes, name: '服装', icon: 'shirt', category: clothes.split(' ') },
];

export const NeededCategories = Categories.flatMap(({ category }) => category);

/**
 * `Watch` and `WATCH` give the id of watches; `watch`, an unknown label or none gives undefined.
 */
export const GetCategoryId = (label = '') => Categories.find(({ category }) => category.includes(label))?.id;

/** The detector's first label for a category. */
export const GetCategoryName = (id: number | string) => Categories.find((row) => row.id === Number(id))?.category[0];
