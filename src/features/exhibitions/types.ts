/** `exh_type`: what is sold. The passes are for a year. All amounts of exhibitions are fen. */
export const exhTypes = { ticket: 10, booth: 20, ticketPass: 30, boothPass: 40, fullPass: 50, room: 60 } as const;
export type ExhType = number;
/** `status` of an order. */
export const orderStatus = { unpaid: 0, usable: 10, finished: 20, closed: 30 } as const;
/** `code_status` of a place's check-in code. */
export const codeStatus = { notStarted: 0, usable: 10, redeemed: 20, expired: 30 } as const;

export interface ExhibitionSku {
  id: number;
  goods_shop_id?: number;
  spec_name?: string;
  spec_value: string;
  spec_pic?: string;
  price: number;
  sku_count: number;
  deleted_at?: string | null;
  /** The buyer's choice, on its way to the checkout. */
  selected?: boolean;
  selectedcount?: number;
}

/** A booth (`type` 0) or a check-in date (1). */
export interface ExhibitionSkuOption {
  id: number;
  name: string;
  type: 0 | 1;
  title: string;
  multichoosed: boolean;
  enabled: boolean;
  selected: boolean;
}

export interface ExhibitionGoods {
  id: number;
  /** Addresses joined by commas. */
  front_pic?: string;
  title: string;
  sub_title?: string;
  desc?: string;
  exh_type: ExhType;
  is_shelf: number;
  yearpassfree?: number;
  shop?: { title?: string; phone?: string };
  merchant_exhibition?: { name?: string };
  merchant_exhibition_goods_sku?: ExhibitionSku[];
  /** `pre_status` 0: still free. */
  merchant_exhibition_location?: { id: number; name: string; pre_status: number }[];
  merchant_exhibition_time?: { id: number; date: string; deleted_at?: string | null }[];
}

/** What the goods' page hands to a checkout. */
export interface ExhibitionChoice {
  id?: number;
  title?: string;
  image?: string;
  desc?: string;
  skus?: ExhibitionSku[];
  subskus?: ExhibitionSkuOption[];
  type?: ExhType;
  exhibitionname?: string;
}

export interface ExhibitionContactInfo {
  name: string;
  shop_name: string;
  phone: string;
  /** The picture of the buyer's WeChat code. */
  wx_code: string;
}

export interface PayInfoRequest {
  goods_id: number;
  sku_id: number;
  count: number;
  location_id?: number;
  time_id?: number[];
}

export interface ExhibitionOrderCommit extends PayInfoRequest {
  location?: ExhibitionContactInfo;
  attendee_id?: number[];
  pay_type: number;
  referrer_id: number;
}

export interface ShopOrderCommit {
  shop_id?: number;
  pay_type: number;
  sku_id: { id: number; count: number }[];
}

/** A saved attendee. */
export interface ExhibitionPartner {
  id: number;
  name: string;
  photo: string;
  phone: string;
  id_card: string;
  province: string;
  city: string;
  area: string;
  wx_num: string;
}

export type PartnerFields = Omit<ExhibitionPartner, 'id'>;

export interface PartnerRow {
  /** 0 for a place without a person. */
  id: number;
  name: string;
  avatar: string;
  phone: string;
  address: string;
  choosed: boolean;
  /** Of the place, for a row of an order. */
  record_id?: number;
}

export interface ExhibitionInvite {
  /** 1 is for one phone, 2 for whoever answers it. */
  invite_type: number;
  invitee_phone?: string;
  attendee_id?: number;
}

/** A place of an order. */
export interface ExhibitionAttendee extends Partial<Omit<PartnerFields, 'id_card' | 'wx_num'>> {
  id: number;
  /** 0 while nobody is on it. */
  merchant_exhibition_attendee_id: number;
  code: string;
  code_status: number;
  destroy_at?: string;
  exh_type: ExhType;
}

export interface OwnPlace extends ExhibitionAttendee {
  order_num: string;
  merchantExhibition?: { name?: string };
  start_time?: string;
  end_time?: string;
}

interface ExhibitionOrderLine {
  exh_type: ExhType;
  title: string;
  spec_value: string;
  unit_price: number;
  sku_count: number;
  /** Due. */
  sku_appraisal: number;
  attendee_count: number;
  front_pic: string;
  closure_type: number;
  created_at: string;
  payment_at: string;
  refund_at: string;
  /** Paid. */
  payment_deduct: number;
  payment_refund: number;
}

export interface ExhibitionOrder {
  id: number;
  order_num: string;
  status: number;
  /** 1 by timeout, 2 by the user, else refunded. */
  closure_type?: number;
  pre_closure_at?: string;
  payment_appraisal?: number;
  payment_at?: string;
  /** `is_exh_number` 1: check-in codes are shown. */
  merchantExhibition?: { name?: string; actual_start_time?: string; end_time?: string; is_exh_number?: number };
  merchantExhibitionOrderDetail?: Partial<ExhibitionOrderLine>;
  merchantExhibitionOrderAttendee?: ExhibitionAttendee[];
  merchantExhibitionOrderLocation?: { zw_name?: string };
  merchantExhibitionOrderTime?: { date: string }[];
}

export interface Recommender {
  id: number;
  name: string;
}
