/*
 * Answers the lookups that the form for new goods draws on: categories, colours, materials, sizes,
 * accessories, brands and the platform's own items. Most of them page through fixed dictionaries
 * or the world's lists. The item search is the one with real logic, combining exact matches on ids
 * with a search for words.
 */
import { getCateListTrade, getColorList, getMaterialListTrade, getSizeList } from '@/core/api';
import { getAccessoryList, getCheckBrand, getCtcBrand, getItemSpuList } from '@/features/inbound/api';
import { answer, page } from '../answer';
import { hasWord } from '../records';
import { accessoriesOf } from '../world/goods';
import { dictionaries, platformItems } from './records';

answer(getCateListTrade, ({ pid, search, ...paging }, { world }) => {
  // Without a parent the top level is listed; a parent that doesn't exist gives an empty list, not
  // an error.
  const level = pid ? (world.categories.find(({ id }) => id === pid)?.children ?? []) : world.categories;
  return page(
    level.filter(({ name }) => hasWord(search, name)).map(({ id, name }) => ({ id, name })),
    paging,
  );
});

answer(getColorList, (paging) => page(dictionaries.color_classification, paging));
answer(getMaterialListTrade, (paging) => page(dictionaries.material_classification, paging));
// The ranges join up without a gap: id 1 runs from 12 to 20 and id 2 from 20 to 28.
answer(getSizeList, (paging) =>
  page(
    dictionaries.size_classification.map((size) => ({ ...size, min: 4 + size.id * 8, max: 12 + size.id * 8 })),
    paging,
  ),
);
answer(getAccessoryList, ({ category_id }) => accessoriesOf(category_id));

answer(getCheckBrand, ({ category_id, ...paging }, { world }) =>
  page(
    world.brands.filter(({ category_ids }) => category_ids.includes(category_id)),
    paging,
  ),
);
answer(getCtcBrand, (paging, { world }) => page(world.brands, paging));

answer(getItemSpuList, ({ name = '', ...query }, { world }) => {
  // An empty name splits into one empty word, which every text contains, so it filters nothing.
  const words = String(name).toLowerCase().split(/\s+/);
  const fitting = platformItems(world).filter((item) => {
    // Each pair holds what was asked and what the item has. An item without the watch data fails
    // as soon as a movement or shape is asked for.
    const pairs = [
      [query.category_id, item.category_id],
      [query.brand_id, item.brand_id],
      [query.p_series_id, item.p_series_id],
      [query.material_classification_id, item.material_classification.id],
      [query.color_classification_id, item.color_classification.id],
      [query.watch_movement, item.platform_item_watch_ext?.watch_movement],
      [query.watch_shape, item.platform_item_watch_ext?.watch_dial_shape],
    ];
    const text = `${item.title} ${item.brand.name} ${item.p_series.other_name}`.toLowerCase();
    // The catalogue has nothing of a shop's own brand.
    if (query.erp_brand_id) return false;
    // Fields left empty or zero are ignored. The words may stand in any order and be spread over
    // title, brand and series, but all must occur.
    return pairs.every(([asked, held]) => !asked || asked === held) && words.every((word) => text.includes(word));
  });
  return page(fitting, query);
});
