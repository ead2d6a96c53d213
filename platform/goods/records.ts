import { goodsTypes, pledgeStates, traceStatus } from '@/core/codes/goods';
import { daysAgo, nowText } from '../clock';
import { event } from '../events';
import { identOrders } from '../identify/records';
import { records } from '../records';
import { type Goods, sampleGoods, type World } from '../world';

export type DeletedGoods = Goods & { deleted_at: string; deleted_by: number; deleted_by_name: string };

export const goodsDeleted = event<DeletedGoods>();

/** Takes a goods item out of the table of goods, so that no area finds it any more. */
export function takeOut(world: World, goods: Goods, by?: { id: number; staff_name: string } | null, at = nowText()) {
  world.goods.splice(world.goods.indexOf(goods), 1);
  return Object.assign(goods, { deleted_at: at, deleted_by: by?.id ?? 0, deleted_by_name: by?.staff_name ?? '' });
}

/** The goods that shops have deleted. Beside its samples stand those of old stock. */
export const recycleBin = records(
  (world): DeletedGoods[] => {
    for (const id of [1171, 1771, 2371]) {
      Object.assign(sampleGoods(world, id, { goods_type: goodsTypes.notSet, days: 400 }), {
        source: -1,
        source_name: '',
      });
    }
    return [171, 471, 1371, 2071].map((id, index) => {
      const goods = sampleGoods(world, id, { goods_type: index % 3 });
      return takeOut(world, goods, goods.staff, daysAgo(1 + index * 6));
    });
  },
  { early: true },
);

interface Trace {
  trace_status: number;
  trace_info?: { invalidation_time: string };
}

/** The traced listings that have an outcome, by goods item. */
export const traces = records((world) => {
  const { expired, none, listed, underReview, refused, undecided } = traceStatus;
  const states = [none, listed, none, underReview, expired, listed, refused, none, undecided];
  const franchised = world.goods.filter(({ shop_id }) => shop_id === 103);
  return new Map<number, Trace>(
    franchised.map(({ id }, index) => [
      id,
      { trace_status: states[index % states.length] ?? none, trace_info: { invalidation_time: daysAgo(-30 - index) } },
    ]),
  );
});

/** The orders that authenticate it by photos, paid and not refunded. */
export const authenticationsOf = (world: World, { id, goods_code }: Goods) =>
  identOrders(world).filter(
    ({ state, status, photos }) =>
      state === 'paid' &&
      status !== -1 &&
      (photos?.given.erp_goods_code === goods_code || photos?.given.erp_goods_id === id),
  );

/** 1 running, 2 due, 3 redeemed; 0 for what isn't a pledge. */
export function pledgeStateOf({ goods_type, redeem_price, pledge_time }: Goods) {
  if (goods_type !== goodsTypes.pledged) return 0;
  if (redeem_price !== undefined) return pledgeStates.redeemed;
  return pledge_time && pledge_time.slice(0, 10) < nowText().slice(0, 10) ? pledgeStates.due : pledgeStates.running;
}

export const isToBeUpdated = ({ goods_type, source }: Goods) => goods_type === goodsTypes.notSet || source === -1;

export const shareCodeOf = ({ id }: Goods) => `G${(id * 7919).toString(36).toUpperCase()}`;

/** What the lists and the detail tell of a goods item beside its own fields. */
export function statesOf(world: World, goods: Goods) {
  const running = authenticationsOf(world, goods).filter(({ verdict }) => !verdict);
  const isBeingListed = running.some(({ photos }) => photos?.given.trace_encryption_code);
  return {
    share_goods_code: shareCodeOf(goods),
    pledge_filter: pledgeStateOf(goods),
    is_to_be_updated: Number(isToBeUpdated(goods)),
    is_ongoing_inspection: Number(running.length > 0),
    ident_trace_info: isBeingListed
      ? { trace_status: traceStatus.underReview }
      : (traces(world).get(goods.id) ?? { trace_status: traceStatus.none }),
  };
}
