/*
 * Runs the sync tasks of bound shops and reports on them. Tasks come from batches that staff send
 * and from a shop's daily rule; both end in `startTask`, which stores the items as waiting and
 * settles them a moment later. What succeeded is read back through `listedOn`, which steers the
 * next task, the rule's choice of goods and the goods search. The handlers at the end show a shop
 * its own tasks.
 */
import dayjs from 'dayjs';
import { shelfStatus } from '@/core/codes/goods';
import {
  requestXianYuAutoSyncCancel,
  requestXianYuAutoSyncDetail,
  requestXianYuAutoSyncGc,
  requestXianYuAutoSyncSetting,
  requestXianYuDeleteGoods,
  requestXianYuOperationDetail,
  requestXianYuOperationDetailList,
  requestXianYuOperationList,
  requestXianYuSyncGoods,
  requestXianYuUpdatePrice,
} from '@/features/marketplace/api';
import {
  type BatchFields,
  itemStatus,
  type PriceSetting,
  ruleLists,
  ruleStatus,
  type XianYuAutoSyncSetting,
} from '@/features/marketplace/types';
import { answer, type Call, page, Refusal } from '../answer';
import { aMoment, later, nowText } from '../clock';
import { goodsFor } from '../erp/goods';
import { conditions } from '../goods/search';
import { byId, found, nextId } from '../records';
import { hasRight, staffOf } from '../standing';
import type { World } from '../world';
import type { Goods } from '../world/goods';
import {
  type BoundShop,
  expiryOf,
  listedOn,
  ownShop,
  type Task,
  type TaskItem,
  tasks,
  taskTypes,
  xianYuShops,
} from './records';

const mayList = { right: 'goods_on_sale_off' } as const;

// Adds a filter to the goods search: `is_sync` 1 keeps goods on the bound shop, and any other
// value keeps those not on it.
conditions.authorize_id = (goods, given, world, { is_sync }) =>
  listedOn(world, Number(given)).has(goods.id) === (is_sync === 1);

const isSellable = (goods: Goods) => goods.goods_status_v2 === shelfStatus.on && goods.available_stock_num > 0;
const baseOf = (goods: Goods, price_type?: number) => (price_type === 2 ? goods.peer_price : goods.retail_price);
const isLapsed = ({ paidUntil, authorisedUntil }: BoundShop) =>
  expiryOf(paidUntil) === 1 || expiryOf(authorisedUntil) === 1;

/**
 * Gate for work on a shop: it must be the asker's, paid for and authorised. `price` is an amount
 * added to the base, so it may be negative but must be whole. Basing it on the peer price needs
 * the right to see that price.
 */
function workingShop(
  call: Call,
  { authorize_id, price_type, price = 0 }: { authorize_id: number } & Partial<PriceSetting>,
) {
  const shop = ownShop(call, authorize_id);
  if (isLapsed(shop)) throw new Refusal(43001, '店铺订阅或授权已过期');
  if (!Number.isInteger(price)) throw new Refusal(43002, '金额不正确');
  if (price_type === 2 && !hasRight(call, 'goods_peer_price')) throw new Refusal(43003, '暂无查看同行价的权限');
  return shop;
}

function objectionTo(world: World, { task_type }: Task, { goods_id, price }: TaskItem, isListed: boolean) {
  const goods = world.goods.find(({ id }) => id === goods_id);
  // Listing needs goods that are not there yet, while repricing and removing need goods that are.
  // Equality catches both wrong cases.
  if (isListed === (task_type === taskTypes.list)) return isListed ? '商品已在闲鱼店铺中' : '商品不在闲鱼店铺中';
  // Removal skips the checks below, so goods that are sold or have no price can still be taken off
  // the shop.
  if (task_type === taskTypes.remove) return undefined;
  if (!goods || !isSellable(goods)) return '商品已下架或已售出';
  return price > 0 ? undefined : '闲鱼售价需大于0，请检查商品价格';
}

function startTask(
  world: World,
  head: Pick<Task, 'authorize_id' | 'task_type' | 'staff_id'>,
  rows: Goods[],
  { price_type, price = 0 }: Partial<PriceSetting>,
) {
  const items = rows.map((goods) => {
    const base = baseOf(goods, price_type);
    // A base of 10000 with -1500 gives 8500, while 1000 with -1500 is held at 0. A base without a
    // price stays 0 rather than becoming the bare surcharge. When listing or repricing,
    // `objectionTo` then fails a price of 0.
    return { goods_id: goods.id, price: base > 0 ? Math.max(0, base + price) : 0, status: itemStatus.waiting };
  });
  const task: Task = { ...head, id: nextId(tasks(world)), task_status: 1, created_at: nowText(), items };
  tasks(world).push(task);
  // Items are judged when the task runs, not when it is sent, so goods sold or listed in between
  // are refused with a reason.
  later(aMoment, () => {
    const listed = listedOn(world, task.authorize_id);
    for (const item of task.items) {
      item.fail_reason = objectionTo(world, task, item, listed.has(item.goods_id));
      item.status = item.fail_reason ? itemStatus.failed : itemStatus.succeeded;
    }
    // The task ends in this status even if items failed; the outcome is kept on each item.
    task.task_status = 4;
  });
}

const batch = (task_type: number) => (fields: BatchFields & Partial<PriceSetting>, call: Call) => {
  const { authorize_id } = workingShop(call, fields);
  const { condition, erp_goods_id = [] } = fields;
  // With a condition, everything it finds is taken and the ids are ignored; without one, only the
  // ids given.
  const rows = goodsFor(condition ?? {}, call).filter(({ id }) => condition || erp_goods_id.includes(id));
  if (rows.length === 0) throw new Refusal(43004, '没有可操作的商品');
  startTask(call.world, { authorize_id, task_type, staff_id: staffOf(call)?.id }, rows, fields);
  return null;
};

answer(requestXianYuSyncGoods, batch(taskTypes.list), mayList);
answer(requestXianYuUpdatePrice, batch(taskTypes.reprice), mayList);
answer(requestXianYuDeleteGoods, batch(taskTypes.remove), mayList);

function goodsOfRule(world: World, shop: BoundShop, rule: XianYuAutoSyncSetting) {
  const listed = listedOn(world, shop.authorize_id);
  const fits = (goods: Goods) =>
    ruleLists.every((list) => {
      const values =
        list === 'w_id' ? goods.goods_warehouse_stocks.map(({ warehouse_id }) => warehouse_id) : [goods[list]];
      // A rule's field is a list joined by commas, and an empty one sets no limit. Goods held in
      // several warehouses fit if one of them is named.
      return !rule[list] || values.some((value) => rule[list]?.split(',').includes(String(value)));
    });
  return world.goods.filter((goods) => {
    const base = baseOf(goods, rule.price_type);
    // The range is tested on the price before the rule's adjustment. A maximum of 0 or none leaves
    // the top open.
    const isInRange = base >= (rule.price_min ?? 0) && (!rule.price_max || base <= rule.price_max);
    return goods.shop_id === shop.shop_id && isSellable(goods) && !listed.has(goods.id) && isInRange && fits(goods);
  });
}

const day = 86_400;

/**
 * For 09:30:00 this gives 5400 at 08:00 and 84600 at 10:00. The exact moment counts as past and
 * waits a full day.
 */
function secondsUntil(time: string) {
  const seconds = dayjs(`${nowText().slice(0, 10)} ${time}`).diff(nowText(), 'second');
  return seconds > 0 ? seconds : seconds + day;
}

answer(requestXianYuAutoSyncDetail, ({ authorize_id }, call) => ownShop(call, authorize_id).rule ?? { authorize_id });
answer(requestXianYuAutoSyncGc, (rule, call) => ({
  count: goodsOfRule(call.world, workingShop(call, rule), rule).length,
}));
answer(
  requestXianYuAutoSyncSetting,
  (fields, call) => {
    const { world } = call;
    const shop = workingShop(call, fields);
    if (fields.price_max && (fields.price_min ?? 0) > fields.price_max)
      throw new Refusal(43005, '最低价不能高于最高价');
    // `run` recognises its rule by identity, so each save needs a new object.
    const rule = { ...fields, status: ruleStatus.on };
    shop.rule = rule;
    function run() {
      // Saving again or cancelling puts another object in `shop.rule`, which ends this chain;
      // without the check, old and new rules would both run daily.
      if (shop.rule !== rule) return;
      // A lapsed shop skips the day but keeps its timer, so the rule resumes once the shop is
      // renewed.
      const rows = isLapsed(shop) ? [] : goodsOfRule(world, shop, rule);
      if (rows.length > 0) startTask(world, { authorize_id: shop.authorize_id, task_type: taskTypes.list }, rows, rule);
      later(day, run);
    }
    later(rule.expect_sync_time ? secondsUntil(rule.expect_sync_time) : aMoment, run);
    return null;
  },
  mayList,
);
answer(
  requestXianYuAutoSyncCancel,
  ({ authorize_id }, call) => {
    const shop = ownShop(call, authorize_id);
    // Keeps the settings for display, and the copy also stops the running chain.
    shop.rule = { ...found(shop.rule, '尚未设置自动同步'), status: ruleStatus.off };
    return null;
  },
  mayList,
);

const shopOfTask = (world: World, task: Task) =>
  xianYuShops(world).find(({ authorize_id }) => authorize_id === task.authorize_id);
/**
 * A task belongs to whoever owns its bound shop, and `ownTask` searches only these, so another
 * shop's task id is reported as not existing.
 */
const tasksOf = ({ world, session }: Call) =>
  tasks(world).filter((task) => shopOfTask(world, task)?.shop_id === session.shopId);
const ownTask = (call: Call, id: number) => byId(tasksOf(call), id, '任务不存在');

function viewOf(world: World, task: Task) {
  const { items, staff_id, ...head } = task;
  const staff = world.staff.find(({ id }) => id === staff_id);
  return {
    ...head,
    shop: { shop_name: shopOfTask(world, task)?.shop_name ?? '' },
    staff: staff && { staff_name: staff.staff_name },
    task_source: staff_id ? 'APP批量操作' : '自动同步',
    goods_num: items.length,
    success_num: items.filter(({ status }) => status === itemStatus.succeeded).length,
    fail_num: items.filter(({ status }) => status === itemStatus.failed).length,
  };
}

answer(requestXianYuOperationList, (query, call) => {
  // Undefined means no goods filter, while an empty result matches no task.
  const named = query.goods_filter ? goodsFor({ keyword: query.goods_filter }, call).map(({ id }) => id) : undefined;
  const rows = tasksOf(call)
    .filter((task) =>
      (['task_type', 'authorize_id', 'staff_id'] as const).every((key) => !query[key] || task[key] === query[key]),
    )
    .filter(({ items }) => !named || items.some(({ goods_id }) => named.includes(goods_id)));
  // Tasks are stored oldest first, so reversing before paging puts the newest on page one.
  return page(rows.map((task) => viewOf(call.world, task)).reverse(), query);
});

answer(requestXianYuOperationDetail, ({ id }, call) => viewOf(call.world, ownTask(call, id)));

answer(requestXianYuOperationDetailList, ({ id, ...paging }, call) => {
  const rows = ownTask(call, id).items.map(({ goods_id, ...item }) => {
    const goods = call.world.goods.find((one) => one.id === goods_id);
    return {
      ...item,
      id: goods_id,
      goods: goods && {
        id: goods_id,
        front_pic: goods.front_pic,
        goods_title: goods.goods_title,
        stock_code: goods.stock_code,
      },
    };
  });
  return page(rows, paging);
});
