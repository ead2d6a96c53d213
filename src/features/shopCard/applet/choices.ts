import { xor } from 'es-toolkit/array/xor';
import { categoryList } from '@/erp/common/codes/erpGoodsConstants';
import type { ShopBrandEntry } from '@/features/shopSettings/types';
import type { ShopShareParams } from '../types';

export interface ShareChoices {
  /** 1 by category, 2 by brand. */
  mode: 1 | 2;
  categories: number[];
  brands: ShopBrandEntry[];
  show_price: number | null;
  day: number;
}

export const allCategories = 0;

/** "All" never stands beside another category. */
export function tapCategory(chosen: number[], id: number) {
  const hasAll = chosen.includes(allCategories);
  if (id === allCategories) return hasAll ? [] : [allCategories];
  return xor(hasAll ? categoryList.map((category) => category.id) : chosen, [id]);
}

export function problemOf({ mode, categories, brands, show_price }: ShareChoices) {
  if (mode === 1 && categories.length === 0) return '至少选择一种商品类目';
  if (mode === 2 && brands.length === 0) return '至少选择一种商品品牌';
  return show_price === null ? '请选择展示价格' : '';
}

export function codeParams(choices: ShareChoices, encryption_id?: string): ShopShareParams {
  const { mode, categories, brands, show_price, day } = choices;
  const idsWith = (key: 'brand_id' | 'erp_brand_id') => brands.flatMap((brand) => (brand[key] ? brand.id : [])).join();
  const range =
    mode === 1
      ? { category_id: categories.join() }
      : { brand_ids: idsWith('brand_id'), erp_brand_ids: idsWith('erp_brand_id') };
  return { show_price, encryption_id, day, ...range };
}
