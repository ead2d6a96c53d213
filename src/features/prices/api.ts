/*
 * Declares the requests for market prices: boards, releases, follows, searches, the brand and
 * category library, price records and the survey. Each entry ties a path to the type of its query
 * and, where it matters, of its answer, so callers are checked by the compiler while the server's
 * replies are taken at their word. Most lists take paging and answer with a page; a few answer
 * with a bare array.
 */
import type { CatalogueEntry, CatalogueSeries, PlatformItem } from '@/core/api';
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type {
  AiSummary,
  CatalogueStory,
  FollowRecord,
  LibraryBrand,
  LibraryEntry,
  PriceDealRecord,
  RankRow,
  ReleaseNotice,
  StyleDetail,
} from './types';

export type { AiSummary, PriceDealRecord, RankRow } from './types';

/** `brand_id` 0: all brands. `type` 1: by heat. The rows are those of the first board. */
export const getCheckRankList = get<
  Partial<Paging> & { category_id: number; brand_id: number; type: number; date_period_type: number },
  { rank_list?: RankRow[] }[]
>('api/v1/check-price/rank-list');
/** How many styles and market records these categories have. */
export const getCategoryNum = get<{ ids: string }, { result?: number; price_data_count?: number | string }>(
  'api/v1/check-price/category-count',
);
/**
 * The literal type makes every caller send `release_status` 1.
 */
export const getPublicList = get<Paging & { release_status: 1 }, Page<ReleaseNotice>>('api/v1/check-price/releases');
export const getPublicDetail = get<
  { id: number },
  ReleaseNotice & { description?: string; platform_items?: PlatformItem[] }
>('api/v1/check-price/release');

/**
 * Follows and look-ups share one record type, so the same card can draw both.
 */
export const getCareItem = get<Paging, Page<FollowRecord>>('api/v1/check-price/follows');
/** Follows a style, or ends that. */
export const careItem = post<{ item_id: number }>('api/v1/check-price/follow');
export const getCheckPriceRecord = get<Paging, Page<FollowRecord>>('api/v1/check-price/records');
export const clearCheckPriceRecord = post('api/v1/check-price/clear-records');
/**
 * Answers with the bare keywords, without paging.
 */
export const getSearchRecord = get<object, string[]>('api/v1/check-price/keywords');

/**
 * The degree, recommendation and content are required even when the user leaves the texts blank;
 * source and reason may be absent.
 */
export interface Survey {
  /** 1: about a search. */
  source?: number;
  satisfied_degree: number;
  recommendation: string;
  content: string;
  /** Joined by commas. */
  reason?: string;
}
export const creatFeedBack = post<Survey>('api/v1/check-price/feedback');

/** Beside these, one entry for each chosen filter. */
export type StyleQuery = Paging & { platform?: 1; sort_type?: number; keyword?: string } & Record<string, unknown>;
/**
 * An ordinary page of matches that may carry two further lists of similar styles beside it. Both
 * can be absent, so callers need a fallback.
 */
type PhotoMatches = Page<PlatformItem> & { similar_1?: PlatformItem[]; similar_2?: PlatformItem[] };
/**
 * Takes the open query type: any extra key compiles, so the names of filters are not checked here,
 * while `platform`, `sort_type` and `keyword` still are.
 */
export const getCheckPriceListNew = get<StyleQuery, Page<PlatformItem>>('api/v1/check-price/search');
/**
 * This and the next one return the same shape, so a screen can switch between label and box search
 * without changing how it reads the result.
 */
export const getClothList = get<StyleQuery, PhotoMatches>('api/v1/check-price/label-search');
export const getHemersList = get<StyleQuery, PhotoMatches>('api/v1/check-price/box-search');
/** Reads a wash label (`image_type` 0) or a box (1). */
export const clothOcr = post<
  { image_src: string; image_type: 0 | 1 },
  { keyword?: string; theme?: string; color?: string; size?: string }
>('api/v1/check-price/read-label');

/**
 * Shared by the lists that are narrowed to one category; paging stays required.
 */
type OfCategory = Paging & { category_id: number };
export const getCheckCategory = get<Paging, Page<CatalogueEntry>>('api/v1/check-price/categories');
export const getCheckMaterial = get<OfCategory, Page<CatalogueEntry>>('api/v1/check-price/materials');
/**
 * The server offers all four lists under one path, and this value picks which one comes back.
 */
export type JewelryAttribute = 'metal_material' | 'metal_color' | 'diamond_material' | 'diamond_color';
export const getJewelryOptions = get<{ attribute: JewelryAttribute }, Page<CatalogueEntry>>(
  'api/v1/check-price/jewelry-options',
);
/**
 * The category, brand and series requests differ in path alone: each takes an id and returns the
 * same kind of story.
 */
export const getCategoryDetailAi = get<{ id: number }, CatalogueStory>('api/v1/check-price/category');
export const getBrandDetailAi = get<{ id: number }, CatalogueStory>('api/v1/check-price/brand');
export const getSeriesDetailAi = get<{ id: number }, CatalogueStory>('api/v1/check-price/series');
/**
 * Both flags are mandatory literals, so no caller can leave out the series or the child category
 * ids by accident.
 */
export const getAiBrands = get<OfCategory & { with_series: 1; with_child_category_id: 1 }, Page<LibraryBrand>>(
  'api/v1/check-price/library-brands',
);
export const getAiCategories = get<Paging & { parent_id: number }, Page<LibraryEntry>>(
  'api/v1/check-price/child-categories',
);

/** Also enters the style into the user's records. */
export const getStyleDetail = get<{ id: number }, StyleDetail>('api/v1/price/style');
export const getAiSummary = get<{ item_id: number }, AiSummary>('api/v1/price/ai-summary');
/** The dates are months, "YYYY-MM". */
export const getNewLevel = get<
  { item_id: number; start_date: string; end_date: string; degree?: number },
  { date: string; average_market_price: number }[]
>('api/v1/price/trend');

/**
 * Used for a style's own records and for those of similar styles. With `sort_type` 2 and `sort`
 * "asc", for example, it asks for the lowest price first.
 */
export interface RecordQuery extends Paging {
  spu_id: number;
  /** 1 by time, 2 by price, 3 the newest first. */
  sort_type?: number;
  sort?: 'asc' | 'desc';
  /** 2: offers in the shared warehouse, 1: deals. */
  transaction_status?: 1 | 2;
  degree?: number;
  min_price?: number;
}
export const getPriceData = get<RecordQuery, Page<PriceDealRecord>>('api/v1/price/market-records');
/** The same of the styles that are most like it. */
export const getSameData = get<RecordQuery, PriceDealRecord[]>('api/v1/price/near-records');

export const getPriceQueryListData = get<StyleQuery, Page<PlatformItem>>('api/v1/price-query/list');
/**
 * `is_unknown` must be sent; without `brand_id` the query is bound to the category alone.
 */
export const getPriceQuerySerialListData = get<
  OfCategory & { is_unknown: 1; brand_id?: number },
  Page<CatalogueSeries>
>('api/v1/price-query/series');
export const getPriceQueryMaterialListData = get<OfCategory, Page<CatalogueEntry>>('api/v1/price-query/materials');
export const getPriceQueryColorListData = get<OfCategory, Page<CatalogueEntry>>('api/v1/price-query/colors');
