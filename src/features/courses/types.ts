import type { PayBody } from '@/ui/pay/makePayment';

export interface Content {
  id: number;
  type?: number;
  name?: string;
  cover_img_url?: string;
}

export interface CourseGoodsDetail extends Content {
  introduction?: string;
  sell_price?: number;
  /** 0 for online content. */
  is_offline_class?: number;
  offline_course_type?: number;
  /** 1: the paid order brings a gift for a friend. */
  is_can_share?: number;
  /** 1: needs no real name. */
  is_tour_class?: number;
  presentation_list?: {
    /** 1 a physical item, else content. */
    type: number;
    type_one?: Content & { price?: number };
    type_two?: Content & { sell_price?: number };
  }[];
  /** The presents that have to be sent. */
  presentation_goods?: unknown[];
}

export interface CourseOrderPreview {
  goods_info?: { name: string; final_price: number };
  goods_discount_info?: { promotions_type: number; discount_value: number }[];
}

export interface CourseAdviser {
  id: number;
  staff?: { id: number; realname: string; phone?: string } | null;
}

export interface CourseCoupon {
  /** Of the user's own coupon. */
  id: number;
  coupon_id: number;
  name: string;
  remark?: string;
  /** 2: a reduction from a threshold on. */
  discount_type: number;
  discount_amount: number;
  threshold_amount: number;
  use_status: number;
  use_time_end: string;
  state: number;
  expiredate: string;
  rel_type: number;
  use_goods?: string[];
  /** 1: the server recommends it. */
  is_choose: number;
  can_not_use_reason?: string;
}

export interface Delivery {
  receiver: string;
  phone: string;
  province: string;
  city: string;
  county: string;
  detail: string;
}

export interface Present extends Content {
  price?: number;
}

/** `order_state` of an order of the school. */
export const courseOrderStates = {
  unpaid: 0,
  paid: 1,
  toShip: 2,
  shipped: 3,
  completed: 4,
  closed: 5,
  refunded: -1,
} as const;

export interface CourseOrder {
  id: number;
  order_num: string;
  order_state: number;
  order_close_type?: number;
  pre_closure_at?: string;
  goods_image?: string;
  goods_type?: number;
  goods_name?: string;
  goods_desc?: string;
  original_price?: number;
  /** In fen: what an unpaid order asks for, discounts taken off. */
  goods_original_total_price?: number;
  actual_fee?: number;
  pay_type?: number;
  pay_state_time?: string;
  payment_at?: string;
  refund_at?: string;
  vqo_order_presentation?: Present[];
  vqo_ship_inf?: (Delivery & { company?: string }) | null;
}

export interface PlacedOrder {
  order_num: string;
  payment?: { body?: PayBody };
  /** Set for an order that cost nothing. */
  is_paid?: boolean;
}

export interface SubscriptionItem {
  goods?: Content | null;
  is_can_share?: boolean;
}

export interface ShareGift {
  /** How many friends can still get it. */
  remain_user_count?: number;
  /** In seconds since the epoch; without one the gift never runs out. */
  end_time?: number;
}

export interface OwnCourse {
  id: number;
  goods_id: number;
  goods?: Content | null;
  created_at?: string;
}

export interface Exercise {
  id: number;
  title: string;
  goods_name?: string;
  question_count?: number;
  url?: string;
}

export type NoteKeys = { goods_id: number } | { user_course_id: number; task_id: number };

export interface NoteText {
  title?: string;
  /** HTML of any origin. */
  content?: string;
}

export interface CourseNote extends NoteText {
  id: number;
  user_id?: number;
  users?: { nickname?: string } | null;
  /** With the next one, only in the list of the own notes, if at all. */
  goods_id?: number;
  user_course_id?: number;
  task_id?: number;
  created_at?: string;
  updated_at?: string;
}

export interface NoteCorrection {
  id: number;
  staff?: { head_portrait?: string; realname?: string } | null;
  created_at?: string;
  content?: string;
}

/** `user_choose_course_status`: how far the user's place in a class has come; its tail payment is checked by hand. */
export const placeStatus = { tailDue: 1, tailInReview: 2, tailRefused: 3, confirmed: 4, begun: 5 } as const;

export interface ClassPeriod {
  id: number;
  cover_img_url?: string;
  course_name: string;
  period: number;
  college_code: number;
  start_at: string;
  end_at: string;
  already_count: number;
  people_count: number;
  form_num?: string;
  is_post_form?: number;
  user_choose_course_status?: number;
}

export interface Task {
  id?: number;
  name?: string;
  /** 1 content to study, 2 a check-in, 3 homework. */
  type?: number;
  goods_id?: number;
}

/** `task_status` of a task of a class. */
export const taskStatus = { open: 0, done: 1 } as const;

export interface CourseTask {
  task_status?: number;
  chapter?: { name: string } | null;
  task?: Task | null;
  user_id?: number;
  task_num?: string;
  sort?: number;
}

export interface TaskChapter {
  chapter_id?: number;
  name?: string;
  user_task?: (CourseTask | null)[];
  /** In the place of `user_task`, in a course without chapters. */
  task?: (Task & Omit<CourseTask, 'task'>)[];
}

declare module '@/core/emitter' {
  interface AppSignals {
    contentGiven: [];
  }
}
