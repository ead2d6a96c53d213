import type { CatalogueEntry, PlatformItem } from '@/core/api';

/** What shops pay for a style in one grade, in fen. */
interface GradePrice {
  id: number;
  spu_id: number;
  degree: number;
  min_recycle_price: number;
  max_recycle_price: number;
}

export interface AiSummary {
  /** The retail price second-hand, in fen. */
  old_market?: number;
  /** The same for one that is new. */
  new_market?: number;
  /** The first is today's list price. */
  pubilc_price_history?: { price: number }[];
  recycle_price_each_degree?: Record<number, GradePrice>;
}

export interface PriceDealRecord {
  /** 120: an offer in the shared warehouse; all others are deals. */
  origin: number;
  /** Addresses joined by commas. */
  goods_pic: string;
  desc: string;
  degree: number;
  /** In fen. */
  price: number;
  entry_time: string;
  /** 2: sold. */
  merchant_goods_sale_status?: number;
  /** 2: no longer on offer. */
  merchant_goods_status?: number;
  merchant_goods_stock?: { stock_code?: string } | null;
}

export interface RankRow {
  /** The style. */
  spu_id: number;
  goods_pic?: string;
  title?: string;
  /** Fen. */
  this_period_price?: number;
  /** Against the month before: 0.0523 is 5.23 per cent more. */
  price_float?: number;
  tag_new?: number;
  /** The day on which the style came out. */
  release_date?: string;
}

export interface StyleDetail extends PlatformItem {
  is_follow?: boolean;
  /** Its sizes. */
  sames?: { item_id: number; item_detail?: PlatformItem }[];
  related_series?: PlatformItem[];
}

/** A followed style, or one whose price was looked up at `created_at`. */
export interface FollowRecord {
  id: number;
  created_at?: string;
  platform_item?: PlatformItem | null;
}

export interface ReleaseNotice {
  id: number;
  /** Addresses joined by commas. */
  image?: string;
  brand?: { chinese_brand_name?: string } | null;
  title?: string;
  name?: string;
  platform_item_count?: number;
  release_date?: string;
}

/** What a category, a brand or a series says of itself. */
export interface CatalogueStory {
  name?: string;
  other_name?: string;
  logo?: string;
  /** The picture of a series. */
  series?: string;
  bg_img?: string;
  price_count?: number;
  dict_count?: number;
  curing_count?: number;
  introduce?: string;
  introduce_rich?: string;
  category?: { name: string };
  brand?: { category?: { name: string } };
}

export interface LibraryEntry extends CatalogueEntry {
  series?: string;
  logo?: string;
  other_name?: string;
}

export interface LibraryBrand extends CatalogueEntry {
  chinese_brand_name?: string;
  logo?: string;
  series_items?: LibraryEntry[];
  child_category_items?: LibraryEntry[];
}

/** An option of a filter; a watch size is a range of millimetres. */
export interface AttributeOption {
  id: number | string;
  name: string;
  other_name?: string;
  chinese_brand_name?: string;
  length_start?: number;
  length_end?: number;
}

export interface CheckPriceDetailParams {
  id: number;
  cid?: number;
  url?: string;
  /** From which list it was opened. */
  path?: number;
  /** The candidates of a recognition. */
  imgs?: PlatformItem[];
  sku?: boolean;
  /** How sure that recognition is of the style, 0 to 1; `imgs` may lack it. */
  ai_score?: number;
  /** The record of that recognition. */
  markId?: number;
  /** Closes the recognition's sheet behind this screen. */
  callback?: () => void;
  /** The user's own picture of the item. */
  front_pic?: string;
}

type OneOption =
  | 'category'
  | 'child_category'
  | 'brand'
  | 'p_series'
  | 'series'
  | 'style'
  | 'material'
  | 'color'
  | 'cases'
  | 'size'
  | 'move'
  | 'isDiamond'
  | 'shoesType'
  | 'gender'
  | 'heelHeight'
  | 'upperHeight'
  | 'toeStyle'
  | 'closingMethod'
  | 'soleMaterial'
  | 'season';

/** The filters that a search opens with; `p_series` is the series, `series` a style of it. A bare id is ignored. */
export type CheckPriceNewSearchParams = Partial<Record<OneOption, Partial<AttributeOption> | null>> &
  Partial<Record<'metalMaterial' | 'metalColor' | 'gemstoneMaterial' | 'gemstoneColor', AttributeOption[]>>;
