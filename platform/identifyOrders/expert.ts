/*
 * Plays the expert who judges orders by photos, driven by timers. A payment puts the order in
 * waiting; a moment later it is either judged or sent back with a request for missing photos, and
 * startJudging resumes it once they arrive. Each delayed step looks at order.status again before
 * acting, so a refund made in the meantime stops the chain. The verdict may itself lead to a
 * refund.
 */
import type { PhotoSlot } from '@/features/identify/types';
import { photoOrderStatus } from '@/features/identifyOrders/codes';
import { notify } from '../chat/records';
import { aMoment, daysAgo, later, nowText } from '../clock';
import { traces } from '../goods/records';
import type { IdentOrder } from '../identify/orders';
import { identPaid } from '../identify/records';
import { changePoints } from '../mine/records';
import { moveMoney } from '../money';
import type { World } from '../world';
import { purseOf } from '../world/purses';

export const remarks: Record<number, string> = {
  1: '',
  2: '五金刻印的字体和深浅、内标的走线与品牌工艺不符。',
  3: '关键鉴定点不够清晰，无法给出结论。',
};

/**
 * An order without photos reads as one with no points.
 */
const pointsIn = ({ photos }: IdentOrder): PhotoSlot[] => JSON.parse(photos?.given.photos ?? '[]');

function tell(world: World, { user_id, order_num }: IdentOrder, content: string) {
  notify(world, user_id, {
    title: '图片鉴定',
    content,
    message_type: 3,
    route: 'IdentificationResultView',
    setup: { order_num },
  });
}

/** The expert's request for the photos of these points. */
export const requestFor = (ident_result_id: number, missing: PhotoSlot[], created_at = nowText()) => ({
  ident_result_id,
  ask: 2,
  remark: `请补拍${missing.map(({ name }) => name).join('、')}，拍清楚后可以更快给出结论。`,
  photos: JSON.stringify(missing),
  appraiser_pic: JSON.stringify(missing.flatMap(({ appraisal_sample: image }) => (image ? { name: '', image } : []))),
  created_at,
});

/** Gives back what an order by photos was paid with. */
export function refund(world: World, order: IdentOrder) {
  // Nothing here looks for an earlier refund, so a caller must make sure that there was none.
  // Money goes back when some was paid; cards and points go back according to the way of paying.
  const { user_id, pay_type, paid_amount: amount, order_num: order_no } = order;
  const purse = purseOf(world.purses, user_id);
  if (amount > 0) moveMoney(world, { amount, title: '图片鉴定退款', order_no });
  if (pay_type === 3) purse.ident_card_num += order.cards_num;
  if (pay_type === 6) purse.erp_ident_card_num += order.cards_num;
  if (pay_type === 4) changePoints(world, user_id, order.points, '退回鉴定费用');
  order.status = photoOrderStatus.refunded;
}

/** Passes whatever has photos; without any there is no verdict, and the fee goes back. */
function judge(world: World, order: IdentOrder) {
  const given = order.photos?.given;
  // One picture from any source is enough for result 1: extra photos sent later, the other
  // picture, or an image at a point. Only an order with none of these gets 3.
  const result = order.photos?.added || given?.other_pic || pointsIn(order).some(({ image }) => image) ? 1 : 3;
  Object.assign(order, {
    status: photoOrderStatus.finished,
    verdict: { result, at: nowText(), remark: remarks[result] },
  });
  // This has to follow the assignment above, since refund sets the status to refunded and would
  // otherwise be overwritten by finished. An order that belongs to a trade keeps its fee and stays
  // finished.
  if (result === 3 && !given?.trade_no) refund(world, order);
  const goods = world.goods.find(
    ({ id, goods_code }) => id === given?.erp_goods_id || goods_code === given?.erp_goods_code,
  );
  if (goods && given?.trace_encryption_code) {
    // The negative number of days puts the end of validity 180 days ahead.
    traces(world).set(goods.id, {
      trace_status: result === 1 ? 1 : 4,
      trace_info: { invalidation_time: daysAgo(-180) },
    });
  }
  tell(world, order, '您的鉴定已有结果');
}

export function startJudging(world: World, order: IdentOrder) {
  order.status = photoOrderStatus.inWork;
  // The status is compared when the timer fires, so an order that has left inWork by then gets no
  // verdict.
  later(2 * aMoment, () => order.status === photoOrderStatus.inWork && judge(world, order));
}

// An expert takes a paid order a moment later, and asks once for the first points that were left out.
identPaid.on((order, world) => {
  // Orders for items that are sent in carry no photos and are left alone here.
  if (!order.photos) return;
  order.status = photoOrderStatus.waiting;
  later(aMoment, () => {
    // The buyer may have taken a refund while the order was waiting.
    if (order.status !== photoOrderStatus.waiting) return;
    // At most two points are asked for: of five points with the last three empty, the third and
    // fourth are requested.
    const missing = pointsIn(order)
      .filter(({ image }) => !image)
      .slice(0, 2);
    if (missing.length === 0) return startJudging(world, order);
    // Creating the exchanges here is what lets the answer with extra photos add its reply to them.
    Object.assign(order, { status: photoOrderStatus.wantsPhotos, exchanges: [requestFor(order.id, missing)] });
    tell(world, order, '鉴定师请您补充图片');
  });
});
