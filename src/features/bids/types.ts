/** One merchant's bid, in fen. */
export interface BidRecord {
  bid_price: number;
  /** The upper end of a range; 0 for a single price. */
  max_bid_price: number;
  shop_name: string;
  is_current_user?: boolean;
  remark?: string;
  /** Of the best three, for the seller of a completed order. */
  shop_phone?: string;
  shop_wechat_code?: string;
}

/** What the seller says of the item. */
export interface BidItem {
  category_id: number;
  degree: number;
  material_classification_name?: string;
  color_classification_name?: string;
  size_name?: string;
  year_code_name?: string;
  stock_code?: string;
  watch_dial_diameter?: number;
  accessories_name?: string;
  remark?: string;
  photos?: { image?: string }[];
  /** Further photos, joined by commas. */
  other_pic?: string;
  /** The style that the first photo shows. */
  ai_data?: { id: number; title?: string } | null;
}

export interface BidOrder extends BidItem {
  id: number;
  order_no: string;
  status: number;
  category_name: string;
  /** Two names joined by "/". */
  brand_name: string;
  brand_logo: string;
  created_at: string;
  end_time?: string;
  /** The best first. */
  bidding_records?: BidRecord[];
}

export interface BidCase {
  order_no: string;
  front_pic?: string;
  category_name: string;
  brand_name: string;
  now_max_record?: BidRecord | null;
  records_count: number;
  /** Where the next page begins. */
  page_time: number;
}

export interface BidApplication {
  audit_status: number;
  shop_category_list?: { id?: number; name: string }[];
  shop_phone?: string;
  shop_wechat_code?: string;
}
