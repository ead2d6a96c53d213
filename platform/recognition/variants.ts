/*
 * Gathers the styles of one series and lists the sizes, materials and colours in which they
 * differ, so that a choice of values can be matched to a style.
 */
import { categoryIds } from '@/core/codes/categories';
import type { StyleVariants } from '@/features/recognition/types';
import { platformItems } from '../inbound/records';
import type { World } from '../world';

type Item = ReturnType<typeof platformItems>[number];

/**
 * A length of 0 means no measured size and gets the default label.
 */
const sizeOf = (length: number, category_id: number) =>
  length ? `${length}${category_id === categoryIds.watches ? 'mm' : 'CM'}` : '默认尺寸';

/** The styles of the item's series, with the values by which they differ. */
export function variantsOf(world: World, { p_series_id }: Pick<Item, 'p_series_id'>): StyleVariants {
  const items = platformItems(world).filter((item) => item.p_series_id === p_series_id);
  const specs: Record<string, (item: Item) => { id: number; name: string }> = {
    尺寸: ({ length, category_id }) => ({ id: length, name: sizeOf(length, category_id) }),
    材质: (item) => item.material_classification,
    颜色: (item) => item.color_classification,
  };
  const bySpec = <T>(make: (value: (typeof specs)[string]) => T) =>
    Object.fromEntries(Object.entries(specs).map(([name, value]) => [name, make(value)]));
  // `data_list` gives each style's value ids and `filter_list` the names for those ids. Keying by
  // id merges repeats: lengths 20, 25 and 20 leave two sizes.
  return {
    data_list: items.map((item) => ({ item_detail: item, item_filter: bySpec((value) => value(item).id) })),
    filter_list: bySpec((value) => Object.fromEntries(items.map(value).map(({ id, name }) => [id, name]))),
  };
}
