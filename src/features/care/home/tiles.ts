/*
 * Supplies the care tiles with their pictures and prices. The tiles themselves are fixed, and the
 * catalogue can only replace their two prices.
 */
import { categoryIds } from '@/core/codes/categories';
import { buildSettings } from '@/core/config';
import type { ProjectGroup } from '../types';

export const pictureOf = (category_id: number) => (buildSettings.carePictures as Record<number, string>)[category_id];

/** Prices in yuan, for as long as the catalogue says no others. */
const tiles = [
  { title: '箱包清洁', category_id: categoryIds.bags, defaultSelectedIds: [101], price: 199, line_price: 299 },
  { title: '五金翻新', category_id: categoryIds.bags, defaultSelectedIds: [121], price: 299, line_price: 399 },
  { title: '腕表抛光', category_id: categoryIds.watches, defaultSelectedIds: [211], price: 499, line_price: 699 },
  { title: '首饰焕新', category_id: categoryIds.jewellery, defaultSelectedIds: [301], price: 99, line_price: 159 },
  { title: '鞋靴精洗', category_id: categoryIds.shoes, defaultSelectedIds: [401], price: 129, line_price: 199 },
  { title: '高定皮具', category_id: 259, defaultSelectedIds: [501], price: 699, line_price: 999 },
];

/**
 * Without groups every tile keeps its fixed prices.
 */
export function pricedTiles(groups: ProjectGroup[] = []) {
  const projects = groups.filter(({ is_vqo }) => is_vqo === 1).flatMap(({ sub }) => sub ?? []);
  return tiles.map((tile) => {
    // Of the matching projects the last one with at least one level wins, and its first level sets
    // the price.
    const level = projects.findLast(
      ({ id, nurse_level }) => tile.defaultSelectedIds.includes(id) && nurse_level?.length,
    )?.nurse_level?.[0];
    // Fen become yuan: 19900 gives 199. A level without an underline price yields a line_price of
    // 0, not the fixed one.
    return level ? { ...tile, price: level.b_end_price / 100, line_price: (level.underline_price ?? 0) / 100 } : tile;
  });
}
