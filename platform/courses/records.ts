/*
 * Holds the school's data for a world: class periods, goods, subscriptions, orders, places in
 * classes and advisers, with samples for two learners. The records refer to one another by id, and
 * many of those ids follow from positions in the lists below. Goods take their tail payments from
 * the periods, and orders take their names and prices from the goods. The find helpers return the
 * stored objects, and callers change a place or an order directly through them.
 */
import {
  type CourseGoodsDetail,
  type CourseOrder,
  courseOrderStates,
  type Present,
  placeStatus,
} from '@/features/courses/types';
import { daysAgo, nowText } from '../clock';
import { courseOf } from '../h5/courses';
import { pictureUrl } from '../pictures';
import { byId, nextId, records } from '../records';
import { contents } from '../school/contents';
import type { World } from '../world';

export interface CourseGoods extends CourseGoodsDetail {
  name: string;
  /**
   * In fen, like the cuts that are taken off it.
   */
  sell_price: number;
  /** Of the school's subjects. */
  subject: number;
  presents?: Present[];
  /** What students and members get off, in fen. */
  studentCut?: number;
  memberCut?: number;
  /** The class period whose tail payment this is. */
  tailOf?: number;
}

export const coursePicture = (name: string) => pictureUrl(`course/${name}.jpg`);

/**
 * Type 1 makes it something to ship, so goods with this present need a receiver when they are
 * ordered.
 */
const handbook = {
  id: 901,
  type: 1,
  name: '鉴定工具包（放大镜、紫光灯）',
  cover_img_url: pictureUrl('place/toolKit.jpg'),
  price: 16_800,
};
/**
 * The id is that of goods 21, which are also sold on their own with this name and price; the
 * present is handed over as a subscription to them.
 */
const clip = {
  id: 21,
  type: 2,
  name: '五金刻字的十个细节',
  cover_img_url: coursePicture('hardware-topic'),
  price: 2900,
};

/** The owner and the student have bought, ordered and studied. */
const learners = [1, 5];

/**
 * The columns are name, class number, college, days until the start, seats taken and picture. The
 * id comes from the position, and the sample places, the sample orders and the tail goods count on
 * it, so new rows belong at the end. A class runs for five days: one that starts in 12 days ends
 * in 16. A negative start lies in the past. The seventh period alone asks for a form.
 */
export const periods = records(() =>
  (
    [
      ['箱包鉴定实操班', 36, 1, -1, 28, 'bags'],
      ['腕表鉴定实操班', 18, 2, 12, 21, 'watches'],
      ['鞋服鉴定实操班', 9, 3, 20, 14, 'shoes'],
      ['腕表维修实操班', 6, 1, 27, 11, 'repair'],
      ['箱包鉴定实操班', 37, 4, 34, 22, 'bags'],
      ['箱包鉴定实操班', 38, 2, 48, 30, 'bags'],
      ['腕表鉴定实操班', 19, 1, 55, 8, 'watches'],
      ['箱包鉴定实操班', 39, 3, 62, 5, 'bags'],
    ] as const
  ).map(([course_name, period, college_code, startsIn, taken, key], index) => ({
    id: index + 1,
    course_name,
    period,
    college_code,
    cover_img_url: coursePicture(`${key}-topic`),
    start_at: daysAgo(-startsIn).slice(0, 10),
    end_at: daysAgo(-startsIn - 4).slice(0, 10),
    already_count: taken as number,
    people_count: 30,
    form_num: index === 6 ? 'BM019' : '',
  })),
);

/** All that the school sells. */
export const courseGoods = records((world): CourseGoods[] => {
  // `more` is spread last, so it can replace any of the defaults, including the type and the texts
  // from the course.
  const online = (id: number, sell_price: number, more?: Partial<CourseGoods>) => {
    const course = courseOf(String(id));
    const { name, introduction } = course;
    return {
      id,
      type: 4,
      name,
      introduction,
      cover_img_url: course.cover,
      sell_price,
      subject: 1,
      is_offline_class: 0,
      ...more,
    };
  };
  // For goods with a name and picture of their own. The course is still looked up by id, but its
  // texts and cover are replaced; an introduction in `more` wins over the undefined one.
  const own = (
    id: number,
    type: number,
    name: string,
    picture: string,
    sell_price: number,
    more?: Partial<CourseGoods>,
  ) => online(id, sell_price, { type, name, introduction: undefined, cover_img_url: coursePicture(picture), ...more });
  const offline = { is_offline_class: 1, offline_course_type: 8 };
  // The fixed ids are used by the sample subscriptions and orders. Further goods are derived:
  // content of type 4 is priced by level, so level 2 costs 9900 + 20,000 = 29,900 fen, and period
  // 3 yields goods 103 with `tailOf` 3.
  return [
    online(1, 129_900, { presents: [handbook, clip], is_can_share: 1 }),
    online(2, 39_900, { studentCut: 10_000, subject: 4 }),
    online(3, 59_900, { memberCut: 12_000, is_can_share: 1 }),
    own(4, 4, '鞋服鉴定课', 'shoes-topic', 69_900, { presents: [handbook] }),
    own(5, 4, '腕表维修课', 'repair-topic', 199_900, { subject: 3, presents: [handbook] }),
    own(11, 5, '线下实操班（定金）', 'practice-topic', 198_000, {
      ...offline,
      introduction: '五天小班教学，付定金后选择班期。',
    }),
    own(12, 5, '广州皮具市场游学', 'tour-topic', 68_000, {
      ...offline,
      offline_course_type: 11,
      is_tour_class: 1,
      introduction: '两天走访三个皮具市场，跟导师看料、选货。',
    }),
    own(21, 3, clip.name, 'hardware-topic', clip.price),
    own(22, 2, '回收谈价的三段录音', 'bargain-topic', 1900, { subject: 4 }),
    own(23, 1, '皮具换季养护清单', 'care-topic', 990, { subject: 2 }),
    ...contents
      .filter(({ type }) => type === 4)
      .map(({ id, subject, level }) => online(id, 9900 + level * 10_000, { subject })),
    ...periods(world).map(({ id, course_name, period, cover_img_url }) =>
      own(100 + id, 6, `${course_name} 第${period}期 尾款`, '', 780_000, { ...offline, cover_img_url, tailOf: id }),
    ),
  ];
});

export const courseGoodsOf = (world: World, id?: number | string) => byId(courseGoods(world), id, '课程不存在或已下架');

interface Subscription {
  id: number;
  user_id: number;
  goods_id: number;
  created_at: string;
  /** It may still be given to one friend. */
  canGive: boolean;
}

/**
 * Goods 11, the deposit, have to be among these for the learners to choose a class. Goods 1 and 2
 * are absent, so they don't count as bought. The ids combine user and position: user 5 has goods
 * 11 under 503.
 */
export const subscriptions = records((): Subscription[] =>
  learners.flatMap((user_id) =>
    [3, 4, 5, 11, 21, 22, 23].map((goods_id, index) => ({
      id: user_id * 100 + index,
      user_id,
      goods_id,
      created_at: daysAgo(2 + index * 4),
      canGive: goods_id === 3,
    })),
  ),
);

/**
 * The id may come as text: "3" finds goods 3, while undefined becomes NaN and matches nothing.
 */
export const subscriptionOf = (world: World, userId: number, goodsId: unknown) =>
  subscriptions(world).find(({ user_id, goods_id }) => user_id === userId && goods_id === Number(goodsId));

/**
 * Does nothing for a course the user already has, so an existing subscription keeps its date and
 * its `canGive`.
 */
export function subscribe(world: World, user_id: number, goods_id: number, canGive = false) {
  const all = subscriptions(world);
  if (!subscriptionOf(world, user_id, goods_id))
    all.unshift({ id: nextId(all), user_id, goods_id, created_at: nowText(), canGive });
}

export interface OwnOrder extends CourseOrder {
  user_id: number;
  goods_id: number;
  /**
   * What the charge bills, after the cuts; `original_price` keeps the full price.
   */
  actual_fee: number;
  coupon_id?: number;
  /**
   * The adviser's own id, from 1 to 3, not the staff id that the binding stores.
   */
  adviser_id?: number;
}

/**
 * A fresh order, unpaid and at full price; callers spread their changes over it. Order 102 is
 * numbered KC20260000102. The presents are the goods' own array, not a copy.
 */
export const orderOf = (id: number, user_id: number, goods: CourseGoods): OwnOrder => ({
  id,
  user_id,
  order_num: `KC2026${String(id).padStart(7, '0')}`,
  order_state: courseOrderStates.unpaid,
  goods_id: goods.id,
  goods_image: goods.cover_img_url,
  goods_type: goods.type,
  goods_name: goods.name,
  goods_desc: goods.introduction,
  original_price: goods.sell_price,
  goods_original_total_price: goods.sell_price,
  actual_fee: goods.sell_price,
  pay_type: 1,
  vqo_order_presentation: goods.presents ?? [],
});

/**
 * One object shared by the sample orders that are shipped or waiting for it, so a change made
 * through one of them shows in the others.
 */
const parcel = {
  receiver: '沈知远',
  phone: '13800000001',
  province: '浙江省',
  city: '杭州市',
  county: '上城区',
  detail: '湖滨路 28 号 2 楼',
  company: '顺丰速运',
};

/**
 * The tail orders have to agree with the sample places: 101 is completed for the class that has
 * begun, 103 is paid while its place is in review, and 104 is refunded where the tail was refused.
 * Period 2 still awaits its tail and so has no order. The unpaid order closes 55 minutes after the
 * samples are made.
 */
export const courseOrders = records((world) => {
  const samples: [goods_id: number, state: number, more?: Partial<OwnOrder>][] = [
    [2, courseOrderStates.unpaid, { pre_closure_at: daysAgo(-55 / 1440) }],
    [5, courseOrderStates.toShip, { vqo_ship_inf: parcel }],
    [4, courseOrderStates.shipped, { vqo_ship_inf: parcel }],
    [11, courseOrderStates.completed],
    [3, courseOrderStates.completed],
    [12, courseOrderStates.closed, { order_close_type: 2 }],
    [12, courseOrderStates.refunded, { refund_at: daysAgo(1) }],
    [101, courseOrderStates.completed],
    [103, courseOrderStates.paid],
    [104, courseOrderStates.refunded, { refund_at: daysAgo(1) }],
  ];
  return learners.flatMap((user_id) =>
    samples.map(([goods_id, order_state, more], index): OwnOrder => {
      // Later rows were paid longer ago: the second one 1.1 days back, with id 501 for user 5.
      const paidAt = daysAgo(index + 0.1);
      return {
        ...orderOf(user_id * 100 + index, user_id, courseGoodsOf(world, goods_id)),
        order_state,
        pay_state_time: paidAt,
        payment_at: paidAt,
        ...more,
      };
    }),
  );
});

/**
 * A user has at most one per period, as openPeriod refuses a second sign-up.
 */
interface Selection {
  user_id: number;
  period_id: number;
  /** As `user_choose_course_status`. */
  status: number;
  /** The ids of the tasks that are done. */
  done: number[];
  form?: { name: string; phone: string };
}

/**
 * The statuses go to periods 1 to 4 in turn. In the class that has begun, tasks 1 to 3 are done,
 * which fits the learners' sample notes on task 3.
 */
export const selections = records((): Selection[] =>
  learners.flatMap((user_id) =>
    [placeStatus.begun, placeStatus.tailDue, placeStatus.tailInReview, placeStatus.tailRefused].map(
      (status, index) => ({ user_id, period_id: index + 1, status, done: index ? [] : [1, 2, 3] }),
    ),
  ),
);

/**
 * Gives the stored place itself: payment changes its status through it, and check-ins and homework
 * add to its `done`.
 */
export const selectionOf = (world: World, userId: number, periodId: unknown) =>
  selections(world).find(({ user_id, period_id }) => user_id === userId && period_id === Number(periodId));

/** Every class has these; `type` 1 is content, 2 a check-in, 3 homework. */
export const classTasks = [
  { id: 1, chapter: '课前预习', type: 1, name: '观看：五金刻字的十个细节', goods_id: 21 },
  { id: 2, chapter: '皮料与走线', type: 2, name: '第一天 · 课堂签到' },
  { id: 3, chapter: '皮料与走线', type: 3, name: '作业：记录三种皮料的区别' },
  { id: 4, chapter: '五金与刻印', type: 2, name: '第二天 · 课堂签到' },
  { id: 5, chapter: '五金与刻印', type: 2, name: '实物盲测' },
  { id: 6, chapter: '五金与刻印', type: 3, name: '作业：写一份鉴定记录' },
];

/**
 * Orders name an adviser by `id`, bindings by `staff.id`: the first one is 1 in an order and 701
 * in a binding.
 */
export const advisers = ['许清和', '唐雨桐', '顾一帆'].map((realname, index) => ({
  id: index + 1,
  staff: { id: 701 + index, realname, phone: `1380000070${index + 1}` },
}));

/** The adviser's staff id, by user. */
export const boundAdvisers = records(() => new Map([[5, 701]]));

/** The adviser's fields of a user's basic record. */
export function consultantOf(world: World, userId: number) {
  // For a user without a binding nothing matches undefined, so `is_bind` is 0 and the other fields
  // are undefined.
  const staff = advisers.find((one) => one.staff.id === boundAdvisers(world).get(userId))?.staff;
  return {
    is_bind: Number(Boolean(staff)),
    course_consultant_id: staff?.id,
    course_consultant_name: staff?.realname,
    course_consultant_phone: staff?.phone,
  };
}
