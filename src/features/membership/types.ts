/** One length of membership that can be bought; prices in fen. */
export interface MemberSku {
  /** 1 the first month, 2 a month, 3 three months, 4 a year. */
  id: number;
  price: number;
  line_price: number;
  description: string;
}

/** A coupon for the membership or for the marketplace sync, as the server sends it. */
export interface CouponRow {
  id: number;
  /** In yuan. */
  money: number | string;
  expire_time: string;
  status: number;
  /** In fen. */
  point: number;
  coupon?: { coupon_name: string; remark: string };
}

/** A coupon of the business school, as the server sends it; amounts in fen. */
export interface SchoolCouponRow {
  coupon_id: number;
  use_time_start: string;
  use_time_end: string;
  use_status: number;
  point: number;
  has_goods?: string[];
  coupon?: { discount_amount: number; threshold_amount: number; rel_type: number; name: string; remark: string };
}

/** `state` of a coupon, and the `status` or `use_status` that it comes from. The tabs over the coupons count differently. */
export const couponState = { usable: 1, used: 2, void: 3, expired: 4 } as const;

/** Either kind, as the screens hold it. */
export interface Coupon {
  id: number;
  /** In yuan; of the business school in fen. */
  amount: number | string;
  expiredate: string;
  start_time?: string;
  state: number;
  name: string;
  /** Its rules, in HTML. */
  remark: string;
  /** What it takes off a price, in fen. */
  point: number;
  threshold_amount?: number;
  /** 1: counts for everything; else only for `has_goods`. */
  rel_type?: number;
  has_goods?: string[];
  /** "sxy": of the business school. */
  couponType?: 'sxy';
}

type CouponCount = Record<'not_use' | 'expired' | 'use', number>;
export type CouponCounts = Partial<Record<'member_coupon' | 'content_coupon' | 'xianyu_coupon', CouponCount>>;

export interface CouponCanUseItem {
  id: number;
  /** 4: a course with several lessons. */
  type: number;
  name: string;
  cover_img_url_new?: string;
  cover_img_url?: string;
}

/** A package of cards for authentications by photos; prices in fen. */
export interface SaleIdenCard {
  id: number;
  name: string;
  image_url: string;
  ident_card_count: number;
  /** 2: with `member_days` of membership. */
  type: number;
  member_days: number;
  price: number;
  original_price: number;
  /** 2: for members only. */
  purchase_limit: number;
  gifts?: { name?: string }[];
}

export interface CardRow {
  type: number;
  /** 0 usable, 1 used, 2 expired. */
  is_use: number;
  count: number;
  /** 2: without end. */
  time_type: number;
  end_at?: string;
}

export interface NewUserRight {
  id: number;
  /** 1 authentication by photos, 2 of the item itself, 3 price estimate, 4 membership; there may be others. */
  right_type: number;
  title: string;
  subtitle: string;
  /** Not 0 once it has been taken. */
  user_receive_status: number;
  /** A route name or a web address. */
  router?: string;
  icon?: string;
}

export interface DistributorMemberOrder {
  id: number;
  member_days: number;
  /** In fen. */
  payment_deduct?: number;
  user?: { nickname?: string; phone?: string };
  created_at: string;
}

export interface DistributorCardOrder {
  id: number;
  order_goods?: Pick<SaleIdenCard, 'image_url' | 'name' | 'ident_card_count' | 'member_days'>;
  quantity: number;
  /** In fen. */
  pay_amount?: number;
  customer_name?: string;
  customer_phone?: string;
  created_at: string;
}
