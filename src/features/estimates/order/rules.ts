/*
 * Turns the raw fields of an estimate order into what the screens show or ask about it. Small
 * predicates group the statuses, and the other functions build on them, as the steps do with the
 * statuses that want photos. Photos and candidates arrive in a raw form and are read here into
 * plain lists, so callers need not parse anything. Nothing is stored and no order is changed; only
 * the profile for customer service waits for the session.
 */
import { SessionStore } from '@/core/account/session';
import type { PlatformItem } from '@/core/api';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { listIn, readJson } from '@/core/format/text';
import { GoodClass } from '@/core/grades';
import { estimateResults, estimateStatus } from '../codes';
import type { PriceEstimateOrder, SupplementRecord, Valuation } from '../types';

const listTexts: Record<number, string> = {
  [estimateStatus.unpaid]: '待提交',
  [estimateStatus.unsubmitted]: '待提交',
  [estimateStatus.waiting]: '待估价',
  [estimateStatus.inWork]: '估价中',
  [estimateStatus.closed]: '已关闭',
  [estimateStatus.wantsPhotos]: '待补图',
  [estimateStatus.wantsPhotosAgain]: '待补图',
  [estimateStatus.refunded]: '已退款',
};

/**
 * Any status missing from the table reads as completed, so a new status that is not a finished one
 * needs an entry.
 */
export const statusText = (status: number) => listTexts[status] ?? '已完成';
export const isUnpaid = (status: number) => status === estimateStatus.unpaid || status === estimateStatus.unsubmitted;
export const isWithEstimator = (status?: number) =>
  status === estimateStatus.waiting || status === estimateStatus.inWork;
export const wantsPhotos = (status: number) =>
  status === estimateStatus.wantsPhotos || status === estimateStatus.wantsPhotosAgain;

/**
 * Relies on the numeric order of the codes: a result can exist from `done` onwards. Statuses that
 * want photos are excluded by name, and a valuation without a type does not count.
 */
export const hasResult = ({ status, valuation_merchant }: PriceEstimateOrder) =>
  status >= estimateStatus.done && !wantsPhotos(status) && Boolean(valuation_merchant?.type);
export const hasPrice = ({ type }: Valuation) => type === estimateResults.price || type === estimateResults.range;

/**
 * Amounts are in fen. A range of 500000 to 600000 with `String` as the format gives "￥5000~￥6000";
 * other results use the lowest price alone.
 */
export function priceText(
  { type, lowest_price, highest_price }: Valuation,
  format: (yuan: number) => string = formatPrice,
) {
  const ends = type === estimateResults.range ? [lowest_price, highest_price] : [lowest_price];
  return ends.map((fen) => `￥${format(fenToYuan(fen))}`).join('~');
}

/**
 * A grade without a name falls back to its number, and a missing grade to an empty text.
 */
export const spacedGrade = (degree?: number) =>
  (degree && GoodClass[degree]?.replace('/', ' / ')) || String(degree ?? '');

/**
 * An entry without an image yields an empty array, which `flatMap` drops, so the result has no
 * gaps.
 */
export const photosOf = ({ shop_photo }: Valuation) =>
  listIn<{ image?: string }>(shop_photo).flatMap(({ image }) => image || []);
export const recordPhotos = ({ photos }: SupplementRecord) =>
  listIn<unknown>(photos).filter((url) => typeof url === 'string');

/**
 * Anything but an array under `items` gives an empty list, and empty entries are dropped, so
 * callers can read the first candidate's id without checking the entry.
 */
export function candidatesOf({ ai_data }: PriceEstimateOrder) {
  const items = (readJson(ai_data) as { items?: PlatformItem[] } | null | undefined)?.items;
  return Array.isArray(items) ? items.filter(Boolean) : [];
}

/** The order as the screen for further photos wants it. */
export const supplementParams = ({ order_number, valuation_merchant: item = {} }: PriceEstimateOrder) => ({
  order_num: order_number,
  brand: { ...item.brand, typename: item.category?.name, category_id: item.category_id },
});

type StepState = 'waiting' | 'current' | 'done';

/**
 * Only the latest record decides whether the order is complex. For an open order past waiting, a
 * simple one gives done, current, waiting; a complex one gives done, done, current, with the first
 * estimate finished and the review running. Once the order is no longer open, all three are done.
 */
export function stepsOf({ status, valuation_record }: PriceEstimateOrder) {
  const isWaiting = status === estimateStatus.waiting;
  const isComplex = valuation_record?.at(-1)?.is_complex === 1;
  const isOpen = status < estimateStatus.done || wantsPhotos(status);
  const estimating: StepState = isWaiting ? 'waiting' : 'current';
  const reviewing: StepState = isComplex ? 'current' : 'waiting';
  const steps: [string, StepState][] = [
    ['已下单', isWaiting ? 'current' : 'done'],
    [isComplex ? '一估' : '估价', isOpen && !isComplex ? estimating : 'done'],
    ['复核', isOpen ? reviewing : 'done'],
  ];
  // The first caption says done even while that step is the current one, because the order has
  // been placed by then.
  const captions = { waiting: '未开始', current: '进行中', done: '已完成' };
  return steps.map(([title, state], index) => ({ title, state, caption: captions[index === 0 ? 'done' : state] }));
}

/** Tells the customer service who asks about which order. */
export async function serviceProfile(order: { index?: number; key: string; value: string }) {
  // Without a signed-in user the profile is an empty text, not an empty JSON list.
  const user = await SessionStore.getUserMsg();
  if (!user) return '';
  return JSON.stringify([
    { key: 'real_name', value: user.nickname },
    { key: 'mobile_phone', hidden: false, value: user.phone },
    { index: order.index, key: order.key, label: '订单号', value: order.value },
  ]);
}
