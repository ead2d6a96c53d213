export interface ShopLabel {
  type: string;
  name?: string;
}

/** `type` of a review. */
export const reviewKinds = { good: 10, bad: 30 } as const;
export type ReviewKind = (typeof reviewKinds)[keyof typeof reviewKinds];

/** Which goods a shared shop shows, with which price, and for how many days. */
export type ShopShareParams = {
  show_price: number | null;
  encryption_id?: string;
  day: number;
  /** Ids joined by commas; "0" for all. */
  category_id?: string;
  brand_ids?: string;
  erp_brand_ids?: string;
};

export interface ShopShareData {
  shop_name?: string;
  /** Only when the shop has goods to show. */
  shop_goods_image?: string;
  qrcode_url?: string;
}
