import { get, type Page, type Paging } from '../request/endpoint';

export interface CatalogueBrand {
  id: number;
  name: string;
  chinese_brand_name: string;
  english_brand_name: string;
  /** The letter it is filed under. */
  pinyin: string;
  logo: string;
}

export interface BrandParams extends Paging {
  category_id?: number | string | null;
  weighted_type?: number;
  sort?: 'asc' | 'desc';
  search?: string;
  /** 1: only those open for authentication by photos. */
  is_online?: number;
  /** 1: only those open for price estimates. */
  is_merchant_valuation?: number;
  /** 1: with the entry for an unknown brand. */
  is_unknown?: number;
}

export const getBrandListAction = get<BrandParams, Page<CatalogueBrand>>('api/v1/brand/list');

/** A series of a brand, or one of its styles (`pid` is then the series). */
export interface CatalogueSeries {
  id: number;
  name: string;
  other_name: string;
  /** Its picture. */
  series: string;
}

export const getSeriesListTrade = get<
  Paging & { category_id?: number | string | null; brand_id?: number | string | null; pid?: number; search?: string },
  Page<CatalogueSeries>
>('api/v1/series/trade-list');
