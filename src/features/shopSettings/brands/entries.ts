import type { ErpBrandEntry } from '@/erp/common/api';
import type { ShopBrandEntry } from '../types';

export const entryOf = (brand: ErpBrandEntry): ShopBrandEntry => ({
  ...brand,
  id: brand.erp_brand_id || brand.brand_id || 0,
  title: brand.pinyin ?? '',
});

/** The shop's own brands and the platform's are numbered apart, so an id alone doesn't tell which is meant. */
export const isSameBrand = (one: ShopBrandEntry, other: ShopBrandEntry) =>
  one.id === other.id && Boolean(one.erp_brand_id) === Boolean(other.erp_brand_id);
