import type { CatalogueBrand, CatalogueEntry, PlatformItem } from '@/core/api';
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { FilterValue } from '@/erp/common/filter/types';
import type { BookedGoods, InboundRequest, Offer } from './types';

export const erpAddGoods = post<InboundRequest & Offer, BookedGoods>('api/v1/erp/goods/add');
export const erpEditGoods = post<InboundRequest & { id: number }, null>('api/v1/erp/goods/edit');

/** The accessories that goods of a category can have. */
export const getAccessoryList = get<{ category_id: number }, CatalogueEntry[]>('api/v1/erp/accessory/list');

/** A brand that a shop has added to those of the catalogue; `erpBrandAllList` brings them with all others. */
export interface CustomShopBrand {
  chinese_brand_name: string;
}
export const addCustomShopBrand = post<
  { english_brand_name: string; chinese_brand_name: string; weighted_value: number },
  CustomShopBrand
>('api/v1/erp/brand/custom-add');
export const deleteCustomShopBrand = post<{ id: number }, null>('api/v1/erp/brand/custom-delete');

export const getCheckBrand = get<
  Paging & { category_id: number; weighted_type?: number },
  Page<CatalogueEntry & { english_brand_name?: string }>
>('api/v1/brand/check-list');
/** The brands that buy requests can ask for. */
export const getCtcBrand = get<Paging, Page<CatalogueBrand>>('api/v1/ctc/brand/list');

type SpuCondition =
  | 'category_id'
  | 'brand_id'
  | 'erp_brand_id'
  | 'p_series_id'
  | 'material_classification_id'
  | 'color_classification_id'
  | 'watch_movement'
  | 'watch_shape';

/** The product library. */
export const getItemSpuList = get<
  Paging & { name?: string } & Partial<Record<SpuCondition, FilterValue>>,
  Page<PlatformItem>
>('api/v1/platform-item/list');

/** The ids of the staff in the order that the asker has given them. */
export const getStaffOrder = get<object, number[]>('api/v1/erp/staff/order');
export const saveStaffOrder = post<{ ids: number[] }, null>('api/v1/erp/staff/save-order');
