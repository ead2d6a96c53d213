/*
 * Keeps the bound shops and their sync tasks, with samples to start from, and answers questions
 * that follow from them. Whether a term has run out is worked out from its end time when asked.
 * Which goods are on a shop is not stored either: `listedOn` replays the tasks, so their order in
 * the list matters.
 */
import { shelfStatus } from '@/core/codes/goods';
import {
  type ExpireStatus,
  itemStatus,
  type XianYuAutoSyncSetting,
  type XianYuShop,
} from '@/features/marketplace/types';
import type { Call } from '../answer';
import { daysAgo, nowText } from '../clock';
import { found, records } from '../records';
import type { World } from '../world';

export interface BoundShop extends Pick<XianYuShop, 'authorize_id' | 'shop_name' | 'user_name' | 'staff_id'> {
  shop_id: number;
  /**
   * The paid term and the authorisation run out separately; binding again renews only the second.
   */
  paidUntil: string;
  authorisedUntil: string;
  rule?: XianYuAutoSyncSetting;
}

/**
 * Days count from now, and a negative number is a term already over.
 */
const samples: [shop_name: string, user_name: string, paidDays: number, authorisedDays: number][] = [
  ['云栖中古闲置店', 'yunqi_vintage', 210, 120],
  ['云栖腕表小铺', 'yunqi_watch', 4, 90],
  ['云栖珠宝配饰捡漏', 'yunqi_jewel', -12, 3],
];

export const xianYuShops = records((): BoundShop[] =>
  samples.map(([shop_name, user_name, paidDays, authorisedDays], index) => ({
    authorize_id: index + 1,
    shop_id: 101,
    shop_name,
    user_name,
    paidUntil: daysAgo(-paidDays),
    authorisedUntil: daysAgo(-authorisedDays),
    ...(index === 0 && {
      staff_id: 11,
      rule: {
        authorize_id: 1,
        goods_type: '1',
        category_id: '1',
        price_type: 1,
        price: -1500,
        expect_sync_time: '09:30:00',
        status: 1,
      },
    }),
  })),
);

/**
 * Gives 1 once the time is reached, 2 within the last seven days and 0 before that. Of the
 * samples, 210 days paid gives 0, 4 gives 2 and -12 gives 1.
 */
export const expiryOf = (until: string): ExpireStatus => (until <= nowText() ? 1 : until <= daysAgo(-7) ? 2 : 0);

export const ownShop = ({ world, session }: Call, id: number) =>
  found(
    xianYuShops(world).find(({ authorize_id, shop_id }) => authorize_id === id && shop_id === session.shopId),
    '闲鱼店铺不存在',
  );

export interface TaskItem {
  goods_id: number;
  price: number;
  /** One of `itemStatus`. */
  status: number;
  fail_reason?: string;
}

export const taskTypes = { list: 1, remove: 2, reprice: 3 } as const;

export interface Task {
  id: number;
  authorize_id: number;
  task_type: number;
  task_status: number;
  /** None for the tasks of a rule. */
  staff_id?: number;
  created_at: string;
  items: TaskItem[];
}

export const tasks = records((world): Task[] => {
  const goods = world.goods.filter(
    (one) =>
      one.shop_id === 101 &&
      one.goods_status_v2 === shelfStatus.on &&
      one.available_stock_num > 0 &&
      one.retail_price > 0,
  );
  const done = (from: number, to: number, more = 0): TaskItem[] =>
    goods
      .slice(from, to)
      .map(({ id, retail_price }) => ({ goods_id: id, price: retail_price + more, status: itemStatus.succeeded }));
  const refused = done(6, 7).map((item) => ({
    ...item,
    status: itemStatus.failed,
    fail_reason: '商品主图不符合闲鱼发布规范',
  }));
  // Ids 1 to 4 fall 7, 5, 3 and 1 days back, so a higher id is a later task.
  const task = (id: number, task_type: number, items: TaskItem[], staff_id?: number): Task => ({
    id,
    authorize_id: 1,
    task_type,
    task_status: 4,
    staff_id,
    created_at: daysAgo(9 - id * 2),
    items,
  });
  // Given enough goods, positions 0 to 4, 7 and 8 end up listed: 5 is removed again and 6 was
  // refused.
  return [
    task(1, taskTypes.list, [...refused, ...done(0, 6)], 11),
    task(2, taskTypes.reprice, done(0, 2, 20_000), 11),
    task(3, taskTypes.remove, done(5, 6), 12),
    task(4, taskTypes.list, done(7, 9, -1500)),
  ];
});

/** The goods that are on a bound shop: what its tasks have listed and not removed since. */
export function listedOn(world: World, authorize_id: number) {
  // Waiting and failed items change nothing. Repricing adds goods that are already in the set,
  // which has no effect.
  const listed = new Set<number>();
  for (const { task_type, items } of tasks(world).filter((task) => task.authorize_id === authorize_id)) {
    for (const { goods_id } of items.filter(({ status }) => status === itemStatus.succeeded)) {
      if (task_type === taskTypes.remove) listed.delete(goods_id);
      else listed.add(goods_id);
    }
  }
  return listed;
}
