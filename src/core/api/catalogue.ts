import { commaList } from '../format/text';
import { get, type Page, type Paging } from '../request/endpoint';

export interface CatalogueBrand {
  id: number;
  name: string;
  chinese_brand_name: string;
  english_brand_name: string;
  /** The letter it is filed under. */
  pinyin: string;
  logo: string;
  /** How much it is asked for in price estimates. */
  valuation_value?: number;
}

/** Some brands have no Chinese name. */
export const brandName = (brand: Partial<Pick<CatalogueBrand, 'chinese_brand_name' | 'name'>>) =>
  brand.chinese_brand_name || brand.name || '';

export interface BrandParams extends Paging {
  current_page?: number;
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

export interface SeriesParams extends Paging {
  current_page?: number;
  category_id?: number | string | null;
  brand_id?: number | string | null;
  pid?: number;
  search?: string;
}

export const getSeriesListTrade = get<SeriesParams, Page<CatalogueSeries>>('api/v1/series/trade-list');

/** An entry of one of the catalogue's lists. */
export interface CatalogueEntry {
  id: number;
  name: string;
}

/** The categories; with `pid`, the kinds of things in that category. */
export const getCateListTrade = get<Paging & { pid?: number; search?: string }, Page<CatalogueEntry>>(
  'api/v1/category/trade-list',
);

type DictionaryParams = Paging & { category_id: number; brand_id?: number; current_page?: number };

export const getColorList = get<DictionaryParams, Page<CatalogueEntry>>('api/v1/color/list');
export const getMaterialListTrade = get<DictionaryParams, Page<CatalogueEntry>>('api/v1/material/trade-list');
/** `min` and `max` are centimetres. */
export const getSizeList = get<DictionaryParams, Page<CatalogueEntry & { min: number; max: number }>>(
  'api/v1/size/list',
);

type SeriesEntry = CatalogueEntry & { other_name?: string };

/** What a style fetches on the market, in fen. */
export interface MarketPrice {
  /** 0 or missing: it has no market price. */
  average_market_price?: number;
  /** The lowest and the highest monthly average of the last 90 days. */
  min_average_market_price_month?: number;
  max_average_market_price_month?: number;
  /** Against the month before: 0.0523 is 5.23 per cent more. */
  price_float_month?: number;
  /** What shops pay for it. */
  recommend_min_recycle_price?: number;
  recommend_max_recycle_price?: number;
}

/** The front picture of a style: the server may name several, joined by commas. */
export const frontOf = (style?: Pick<PlatformItem, 'media'> | null) =>
  commaList(style?.media?.official_positive_images)[0];

/** A style of the catalogue in one material and colour. */
export interface PlatformItem {
  id: number;
  title: string;
  media?: { official_positive_images?: string } | null;
  /** In fen; 0: none is known. */
  official_price?: number;
  category_id?: number;
  category?: CatalogueEntry | null;
  child_category?: CatalogueEntry | null;
  brand_id?: number;
  brand?: (CatalogueEntry & { logo?: string }) | null;
  p_series_id?: number;
  p_series?: SeriesEntry | null;
  first_class_series?: SeriesEntry | null;
  series_id?: number;
  series?: SeriesEntry | null;
  material?: CatalogueEntry | null;
  material_classification?: CatalogueEntry | null;
  color_classification?: CatalogueEntry | null;
  size_classification?: CatalogueEntry | null;
  platform_item_watch_ext?: {
    watch_movement?: string;
    watch_dial_shape?: string;
    watch_dial_diameter?: string;
    watch_dial_color?: string;
    watch_shell_material?: string;
    watch_belt_material?: string;
  } | null;
  platform_item_jewelry_ext?: { jewelry_material?: string; jewelry_color?: string; size?: string } | null;
  platform_item_footwear?: { size?: string; general_size?: string } | null;
  /** The category as price estimates number it. */
  category_configure?: { id: number } | null;
  /** `length` and `height` are centimetres. */
  official_size_subtable?: {
    name?: string;
    name_en?: string;
    length?: number;
    height?: number;
    tag_default?: number;
  } | null;
  official_material_subtable?: { name?: string; image?: string } | null;
  official_color_subtable?: { name?: string } | null;
  other_size?: { size_name?: string }[] | null;
  /** Millimetres for watches, centimetres for bags. */
  width?: number | string;
  length?: number | string;
  /** A watch's reference number. */
  article_no?: string;
  tag_hot?: number;
  tag_new?: number;
  average_market_price?: MarketPrice | null;
  /** The older record of the market price, in fen. */
  market_price?: { price?: number; degree?: number; year_code?: { name: string } | null } | null;
  /** The first is today's list price, in fen. */
  history_price?: { price: number }[] | null;
  /** From 0 to 1, in answers of the recognition. */
  ai_score?: number;
}
