/*
 * Builds the labelled facts of an item, in display order, taking material, size and colour from
 * the official names for one brand and from the classification names for others.
 */
import type { SourceGoods } from '../types';

/** This brand's goods go by the names of its own catalogue. */
const officialBrand = 259;

export function factsOf(goods: SourceGoods) {
  const named = (kind: 'material' | 'size' | 'color') =>
    goods.brand_id === officialBrand ? goods[`official_${kind}_name`] : goods[`${kind}_classification_name`];
  // Facts without a value stay in the list as pairs.
  return Object.entries({
    货号: goods.stock_code,
    货源: 'Plessa',
    品牌: goods.brand_name,
    系列: goods.p_series_name,
    款式: goods.series_name,
    材质: named('material'),
    大小: named('size'),
    颜色: named('color'),
    年份刻印: goods.year_code,
  });
}
