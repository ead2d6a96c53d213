/*
 * Stores care orders and moves them through their life. newOrder prices an order, noteHandOver
 * records how it travels, and carryOn then runs pickUp, quote and sendBack one after another on a
 * timer until the user has to act. The same helpers build the sample orders, so seeded and live
 * orders have the same shape. Each helper sets the status itself, which makes the order of calls
 * matter.
 */
import { sumBy } from 'es-toolkit';
import { categoryIds } from '@/core/codes/categories';
import { isOneOf } from '@/core/codes/isOneOf';
import { carePayTypes, careStatus, careTypes, statusOrder } from '@/features/care/codes';
import { membersPrice } from '@/features/care/create/rules';
import type { HandOver, NurseOrder, NurseOrderGoods, OrderedProject } from '@/features/care/types';
import { ownAddress } from '../address/records';
import { aMoment, daysAgo, later, nowText } from '../clock';
import { handIn } from '../courier';
import { careBalance, moveMoney } from '../money';
import { pictureUrl } from '../pictures';
import { found, records } from '../records';
import { settings } from '../settings';
import { standingOf } from '../standing';
import type { World } from '../world';
import { findProject } from './catalogue';

export interface CareOrder extends NurseOrder {
  user_id: number;
  order_goods: NurseOrderGoods[];
  /** What has been paid, and by which way. */
  payments: { pay_type: number; amount: number }[];
  /**
   * Kept for the parcel's route: it is where sendBack sends the goods, and where a pickup starts
   * if no sender is given.
   */
  return_city?: string;
}

/** When parcels were signed for ahead of the courier's usual pace, by number. */
export const signings = records(() => new Map<string, string>());

/**
 * Copies name and price out of the catalogue at the time of ordering, taking the first price
 * level. An unknown project is refused, while one without a level costs 0.
 */
export function orderedProject(nurse_id: number): OrderedProject {
  const { name, nurse_level } = found(findProject(nurse_id), '养护项目不存在');
  const [{ nurse_sub_id = 0, b_end_price = 0 } = {}] = nurse_level ?? [];
  return { id: nurse_id, name, nurse_id, nurse_sub_id, b_end_price, nurse_amount: b_end_price };
}

/**
 * Builds an unpaid order without storing it; the caller adds it to careOrders. Id 7 gives order_no
 * YH26000007. The total adds up every project of every line, before the members' price is applied.
 */
export function newOrder(id: number, user_id: number, order_goods: NurseOrderGoods[], isMember: boolean): CareOrder {
  const total = sumBy(
    order_goods.flatMap(({ level = [] }) => level),
    ({ b_end_price = 0 }) => b_end_price,
  );
  const { pay, discount } = membersPrice(total, isMember);
  return {
    id,
    user_id,
    order_no: `YH${26_000_000 + id}`,
    status: careStatus.unpaid,
    order_type: careTypes.chosen,
    refund_status: 0,
    before_total_amount: total,
    before_pay_amount: pay,
    discount_amount: discount,
    after_pay_amount: 0,
    nurse_goods_photo: order_goods.map(({ front_pic }) => front_pic).join(),
    order_goods,
    payments: [],
  };
}

/**
 * Puts the workshop first and the sender second in delivery_info, the order in which pickUp reads
 * them. Without an express_no a number is made from the order id: order 7 gets SF1408000000007.
 * Each call makes a new array, by which carryOn tells one hand-over from another.
 */
export function noteHandOver(order: CareOrder, { user, platform, return: back, ...way }: HandOver) {
  Object.assign(order, {
    delivery_type: way.delivery_type,
    express_type: way.express_type,
    express_no: way.express_no ?? `SF${1_408_000_000_000 + order.id}`,
    delivery_info: [{ ...platform, type: 1 }, ...(user ? [{ ...user, type: 2 }] : [])],
    return_name: back.name,
    return_phone: back.phone,
    return_city: back.city,
  });
}

/**
 * Hands the parcel to the courier under the number set by noteHandOver, so that has to run first.
 * If the user ships without sender details, the workshop's phone and the return city stand in.
 */
function pickUp(world: World, order: CareOrder, sentAt: string) {
  const [department, user] = order.delivery_info ?? [];
  Object.assign(order, { status: careStatus.onItsWay, delivery_at: sentAt });
  handIn(world, {
    code: order.express_type === 0 ? 'shunfeng' : 'jd',
    number: order.express_no ?? '',
    phone: (user ?? department)?.phone ?? '',
    sentAt,
    from: user?.city ?? order.return_city ?? '',
    to: department?.city ?? '',
  });
}

/** The workshop gives each item of a booked order a cleaning, and asks for its price; members pay theirs here too. */
function quote(world: World, order: CareOrder) {
  // Project 101 must stay in the catalogue, or no booked order gets past this step.
  const { nurse_id = 0, name = '', b_end_price = 0 } = orderedProject(101);
  const amount = membersPrice(b_end_price, Boolean(standingOf(world, order.user_id).is_member)).pay;
  const work = { is_serivcer: 0, nurse_id, nurse_name: name, nurse_sub_amount: amount, nurse_amount: amount };
  const photos = order.nurse_goods_photo?.split(',') ?? [];
  // Photos are dealt out in turn: with two photos and three items, the third item shows the first
  // photo again. The items all point to the one work object, so changing it for one changes it for
  // the rest.
  order.order_goods = Array.from({ length: order.goods_num ?? 1 }, (_, index) => ({
    id: index + 1,
    category_id: categoryIds.bags,
    front_pic: photos[index % photos.length],
    work_order: { vqo_work_order_nurse: [work] },
  }));
  // The price of one item times the number of items; three items at 19900 come to 59700.
  Object.assign(order, { status: careStatus.balanceDue, after_pay_amount: amount * order.order_goods.length });
}

export function sendBack(world: World, order: CareOrder, sentAt: string) {
  // One parcel carries the lot, so every line gets the same number and carryOn can read it from
  // the first line.
  const number = `SF${1_509_000_000_000 + order.id}`;
  for (const line of order.order_goods)
    Object.assign(line, { express_no: number, return_status: 1, return_at: sentAt });
  const { city: from } = settings.careDepartment;
  handIn(world, {
    code: 'shunfeng',
    number,
    phone: order.return_phone ?? '',
    sentAt,
    from,
    to: order.return_city ?? '',
  });
  order.status = careStatus.sentBack;
}

/** Courier and workshop take an order on, step by step, until it waits for the user or is done. */
export function carryOn(world: World, order: CareOrder) {
  const { status, delivery_info } = order;
  const sign = (number = '') => signings(world).set(number, nowText());
  // Statuses that wait for the user, and those that end an order, have no entry here. A chosen
  // order passes from received straight to inCare because it was paid beforehand; a booked one
  // gets its quote and stops at balanceDue until the payment calls carryOn again.
  const steps: Record<number, () => unknown> = {
    [careStatus.toHandOver]: () => pickUp(world, order, nowText()),
    [careStatus.onItsWay]() {
      sign(order.express_no);
      order.status = careStatus.received;
    },
    [careStatus.received]: () =>
      order.order_type === careTypes.booked ? quote(world, order) : Object.assign(order, { status: careStatus.inCare }),
    [careStatus.inCare]: () => Object.assign(order, { status: careStatus.toSendBack }),
    [careStatus.toSendBack]: () => sendBack(world, order, nowText()),
    [careStatus.sentBack]() {
      sign(order.order_goods[0]?.express_no);
      order.status = careStatus.completed;
    },
  };
  const step = steps[status];
  if (!step) return;
  // A pickup can be called off for a while.
  later(status === careStatus.toHandOver ? 4 * aMoment : aMoment, () => {
    // The order may have changed during the wait. A new status means it was cancelled; another
    // delivery_info means the pickup was called off, even if a new one has been arranged since.
    // That newer hand-over has its own timer, so going on here would run the step twice.
    if (order.status !== status || order.delivery_info !== delivery_info) return;
    step();
    // Reads the order afresh, so the next step goes by the status just set.
    carryOn(world, order);
  });
}

const items: [category_id: number, look: string, projects: number[]][] = [
  [categoryIds.bags, 'flap-corvelle-black-quilt-gold-0', [101, 111]],
  [categoryIds.watches, 'diver-halvern-navy-links-silver-1', [211]],
  [categoryIds.shoes, 'pump-corvelle-red-patent-gold-3', [401, 402]],
  [categoryIds.bags, 'tote-corvelle-tan-grain-gold-4', [121]],
];

/** The newest first; the owner of the sample shop has one in each state. */
export const careOrders = records(
  (world): CareOrder[] => {
    const user = ownAddress(world, 1, 1);
    const bonus = { to: careBalance(1), at: daysAgo(40) };
    // Comes before the orders, which draw on this balance: 100000 paid in and 5000 as a gift, both
    // 40 days back.
    moveMoney(world, { ...bonus, amount: 100_000, title: '充值' }, { ...bonus, amount: 5_000, title: '充值赠送' });

    const { unpaid, toHandOver, onItsWay, balanceDue, sentBack, completed, closed } = careStatus;
    return statusOrder.map((status, index) => {
      const lines = Array.from({ length: status === unpaid || status === sentBack ? 2 : 1 }, (_, line) => {
        // Starts at the order's own index and wraps around after four: at index 3 the first line
        // takes the last item, a second line the first one.
        const [category_id = categoryIds.bags, look = '', projects = []] = items[(index + line) % items.length] ?? [];
        const front_pic = pictureUrl(`goods/${look}/front.jpg`);
        return { id: line + 1, category_id, front_pic, level: projects.map(orderedProject) };
      });
      const isBooked = status === balanceDue;
      // Ids fall from 10 as the index rises, which keeps the list newest first. A booked order
      // starts without lines, since quote creates them below.
      const order = newOrder(10 - index, 1, isBooked ? [] : lines, true);
      if (isBooked) {
        const nurse_remark = '包角有磨损，内衬有口红印，麻烦看看能不能处理';
        Object.assign(order, {
          order_type: careTypes.booked,
          goods_num: 1,
          nurse_goods_photo: lines[0]?.front_pic,
          nurse_remark,
        });
      } else if (status !== unpaid && status !== closed) {
        const { order_no, before_pay_amount: amount = 0 } = order;
        order.pay_type = status === toHandOver || status === completed ? carePayTypes.balance : carePayTypes.wechat;
        order.payments.push({ pay_type: order.pay_type, amount });
        const use = { from: careBalance(1), amount, title: '养护订单', order_no, at: daysAgo(index * 2) };
        // Only payments by balance are booked as a movement out of the care balance; the others
        // are noted on the order alone.
        if (order.pay_type === carePayTypes.balance) moveMoney(world, use);
      }
      if (!isOneOf(status, [unpaid, toHandOver, closed])) {
        noteHandOver(order, {
          delivery_type: 1,
          express_type: 0,
          user,
          return: user,
          platform: settings.careDepartment,
        });
        // Two days lie between neighbours, less one for the pickup: the order at index 4 left 7
        // days ago, one still on its way half a day ago.
        pickUp(world, order, daysAgo(status === onItsWay ? 0.5 : index * 2 - 1));
      }
      if (isBooked) quote(world, order);
      if (status === sentBack || status === completed) sendBack(world, order, daysAgo(status === sentBack ? 0.9 : 6));
      // Set last, since pickUp, quote and sendBack leave their own status behind. No sample is
      // passed to carryOn here, so each keeps its state until a user acts on it.
      return Object.assign(order, { status });
    });
  },
  { early: true },
);

/**
 * Searches from the old end, so an order placed later with the same status does not displace the
 * sample.
 */
export const sampleOrder = (world: World, status: number) =>
  found(
    careOrders(world).findLast((order) => order.status === status),
    '订单不存在',
  );
