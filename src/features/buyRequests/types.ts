/** Who has posted a request or a quote. */
export interface Poster {
  user_id: number;
  user_name?: string;
  shop_name?: string;
  show_name?: string;
  /** Addresses joined by commas. */
  shop_image?: string;
  avatar?: string;
}

/** What a request wishes for, or a quote offers. */
export interface Terms {
  degree: number;
  /** Ids joined by commas. */
  parts?: string;
  /** Addresses joined by commas; the first is the cover. */
  image: string;
  expected_delivery_day: number;
}

export interface Wish extends Terms {
  brand_id: number;
  series_id: number;
  size: string;
  color: string;
  material: string;
  memo: string;
  /** In fen. */
  expected_price: number;
}

export interface BuyRequest extends Poster, Wish {
  id: number;
  status: number;
  brand_name: string;
  series_name: string;
  parts_arr?: string[] | Record<string, string>;
  purchase_validity_time: string;
  quote?: { quote_num: number; list?: Poster[] } | null;
  /** 0 while the asker hasn't quoted on it. */
  is_quote?: number;
  /** How many phone numbers the buyer has looked up. */
  query_num?: number;
}

export interface Offer extends Terms {
  w_t_b_id: number;
  /** In fen. */
  quote_price: number;
}

export interface BuyRequestQuote extends Poster, Offer {
  id: number;
  want_to_buy?: BuyRequest;
  parts_arr?: string[];
  created_at: string;
  /** Once the buyer has looked it up, which `is_see` 1 says. */
  user_phone?: string;
  is_see: number;
  is_evaluate: number;
}

export interface BuyRequestStyle {
  series_id: number;
  /** Its requests in progress, and all there ever were. */
  series_count: number;
  cumulative_series_count: number;
  series?: { series: string; name: string; other_name?: string; brand?: { name: string } };
}

export interface Fit {
  id: number;
  parts_name: string;
}
