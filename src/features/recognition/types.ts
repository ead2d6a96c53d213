import type { PlatformItem } from '@/core/api';

export type { MarketPrice, PlatformItem } from '@/core/api';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A thing that the phone's detector has found in a picture. */
export interface DetectionEntry {
  /** The detector's label. */
  category?: string;
  confidence: number;
  /** Where it is on the screen; only while the camera runs. */
  drawBox?: Box;
  /** In fractions of the picture; `y` counts from the top on Android, from the bottom on iOS. */
  boundingBox?: Box;
  /** What it may be, the likeliest first; only for still pictures. */
  objectsMabe?: { identifier: string; confidence: number }[];
  /** The file of its picture. */
  path?: string;
  /** The same picture as JPEG text: what an Android phone's own camera tells in the place of a file. */
  base64?: string;
  /** That picture's address, once it is uploaded. */
  pathUrl?: string;
  size?: number;
  mime?: string;
}

/** 1 from the album, 2 from the camera. */
export type PhotoType = 1 | 2;

export interface StyleVariant {
  item_detail: PlatformItem;
  /** The key of its value for each spec. */
  item_filter?: Record<string, number | string>;
}

export interface StyleVariants {
  data_list?: StyleVariant[];
  /** For each spec, the texts of its values by their keys. */
  filter_list?: Record<string, Record<string, string>>;
}

export interface AiRecognitionResult {
  /** The likeliest first. */
  items?: PlatformItem[];
  similarPlatformItem?: PlatformItem[];
  /** By the id of a candidate. */
  filterListMap?: Record<number, StyleVariants>;
  /** What was recognised, for a search by hand. */
  similarQuery?: {
    brand_id?: number;
    p_series_id?: number;
    series_id?: number;
    child_category_id?: number;
    material_classification_id?: number;
    color_classification_id?: number;
  };
  identificationMarkId?: number;
}

export interface PriceRow {
  id: number;
  goods_pic?: string;
  degree: number;
  entry_time?: string;
  /** In fen. */
  price: number;
  origin?: number;
  year_code?: { name?: string; year?: number } | null;
}

export interface GradeEntry {
  /** The grade's code. */
  level: number;
  summary?: { price?: number };
  platform_reference?: PriceRow[];
  the_whole_network?: PriceRow[];
}

export interface StylePrices {
  detail: PlatformItem;
  /** Its other sizes. */
  sizes?: PlatformItem[];
  spec?: StyleVariants['filter_list'];
  level?: GradeEntry[];
  infos?: { label: string; value: string }[];
}
