import '@/features/wallet/types';

/** 5 care balance, 6 Alipay, 7 WeChat Pay. */
export type NursePayType = 5 | 6 | 7;

export interface NurseAddress {
  /** Inside `delivery_info`: 1 the care department, 2 the user. */
  type?: number;
  name: string;
  phone: string;
  province: string;
  city: string;
  area: string;
  address: string;
}

/** A project that was ordered for an item. All amounts of the care service are fen. */
export interface OrderedProject {
  id: number;
  name?: string;
  nurse_name?: string;
  nurse_id?: number;
  nurse_sub_id?: number;
  b_end_price?: number;
  nurse_amount?: number;
  nurse_content?: string;
}

/** A project as the workshop noted it. */
interface WorkLine {
  is_serivcer: number;
  nurse_id: number;
  nurse_name: string;
  nurse_sub_name?: string;
  nurse_sub_amount: number;
  nurse_amount: number;
}

export interface NurseOrderGoods {
  id: number;
  category_id: number;
  /** Addresses joined by commas. */
  front_pic?: string;
  level?: OrderedProject[];
  work_order?: { vqo_work_order_nurse?: WorkLine[] } | null;
  /** Of the parcel that carries it back. */
  express_no?: string;
  return_status?: number;
  return_at?: string;
}

export interface NurseOrder {
  id: number;
  order_no: string;
  /** One of `careStatus`. */
  status: number;
  /** One of `careTypes`. */
  order_type: number;
  refund_status?: number;
  pay_type?: number;
  before_total_amount?: number;
  /** Due at first. */
  before_pay_amount?: number;
  discount_amount?: number;
  /** Due once the workshop has seen the goods. */
  after_pay_amount?: number;
  /** 1 door pickup, 2 the user's own courier. */
  delivery_type?: number;
  express_no?: string;
  /** 0 SF Express, any other JD. */
  express_type?: number;
  delivery_info?: NurseAddress[];
  return_name?: string;
  return_phone?: string;
  nurse_goods_photo?: string;
  nurse_remark?: string;
  goods_num?: number;
  delivery_at?: string;
  order_goods?: NurseOrderGoods[];
}

interface NurseLevel {
  nurse_sub_id: number;
  b_end_price: number;
  underline_price?: number;
  selected?: boolean;
}

interface NurseProject {
  id: number;
  name: string;
  desc?: string;
  nurse_level?: NurseLevel[];
}

export interface ProjectGroup {
  name?: string;
  /** 1: offered by the chain. */
  is_vqo: number;
  category_id: number;
  brand_id?: number;
  sub?: NurseProject[];
}

/** An item with its photo and projects, on its way from the picker to the checkout. */
export interface GoodsDetails {
  id: number;
  imageUrl: string;
  category_id: number;
  list: { name: string; nurse_id?: number; nurse_name?: string; nurse_level?: NurseLevel[] }[];
}

export interface ChosenOrder {
  order_type: 1;
  data: {
    id: number;
    front_pic?: string;
    category_id: number;
    level: { nurse_id: number; nurse_sub_id: number; nurse_content: string; nurse_amount: number }[];
  }[];
}

export interface HandOver {
  delivery_type: number;
  return: NurseAddress;
  platform: NurseAddress;
  express_type: number;
  express_no?: string;
  user?: NurseAddress;
  /** 1 within the hour, 2 at `appointment_time`. */
  pickup_type?: number;
  appointment_time?: string;
}

export interface BookedOrder extends HandOver {
  order_type: 2;
  nurse_goods_photo: string;
  nurse_remark: string;
  goods_num: number;
}

export type Courier = 'shunfeng' | 'jd';

export interface TraceEntry {
  status?: string;
  time?: string;
  context?: string;
}

export interface Logistics {
  /** "200" when the courier answered. */
  status: string;
  message?: string;
  state?: number;
  data?: TraceEntry[];
}

export interface ParcelRecord {
  /** 1 to the care department, 2 back to the user. */
  send_type: number;
  express_no?: string;
  express_type?: string;
  list?: TraceEntry[];
  delivery_at?: string;
  nurse_goods_photo?: string;
  return_at?: string;
  front_pic?: string;
  /** `status` of the order. */
  status?: number;
}

export interface CareBalance {
  balance?: number;
  servicer?: { name?: string; share_code?: string } | null;
}

export interface CustomerServiceInfo {
  wechat_img?: string;
  phone?: string;
  com_we_url?: string;
}

export interface DepositSku {
  id: number;
  recharge_amount: number;
  gift_amount: number;
}

export interface BalanceRecordEntry {
  id: number;
  reason: string;
  created_at: string;
  /** 1 money in, any other money out. */
  type: number;
  change: number;
}

declare module '@/core/emitter' {
  interface AppSignals {
    refreshConservationDetail: [];
  }
}
