import { identKinds, identPayTypes } from '@/core/codes/identification';
import { inspectionResults } from '@/core/codes/inspection';
import { isOneOf } from '@/core/codes/isOneOf';
import { listIn } from '@/core/format/text';
import { usetitle } from '@/features/identify/shared/identFee';
import type { PhotoSlot } from '@/features/identify/types';
import { photoOrderStatus } from '../codes';
import type { AuthenOrder } from '../types';

export const authenStates: Record<number, string> = {
  0: '待付款',
  6: '待付款',
  1: '待鉴定',
  2: '鉴定中',
  5: '待补图',
  3: '已完成',
  4: '已关闭',
  [-1]: '已退款',
};

export const verdictTexts: Record<number, string> = { 1: '符合正品工艺', 2: '不符合正品工艺' };

const descriptions: Record<number, string> = {
  0: '订单未支付，请尽快支付',
  1: '您的物品正在等待鉴定师接单鉴定',
  2: '鉴定师正在快马加鞭鉴定您的物品',
  5: '请按照鉴定师要求补充部分鉴定图片',
  4: '订单已关闭',
};

type Judged = Pick<AuthenOrder, 'status'> & {
  is_insured?: number;
  ident_photo?: Pick<AuthenOrder['ident_photo'], 'status' | 'result'>;
};

export const isDecided = (result?: number) =>
  result === inspectionResults.passed || result === inspectionResults.failed;

export const isUnpaid = (status?: number) =>
  status === photoOrderStatus.unpaid || status === photoOrderStatus.unpaidInList;

export const isWithExperts = (status?: number) =>
  status === photoOrderStatus.waiting || status === photoOrderStatus.inWork;

export function statusDescStr({ status, is_insured, ident_photo }: Judged, fromInside = false) {
  const result = ident_photo?.result;
  if (status === photoOrderStatus.refunded)
    return result === inspectionResults.undecided
      ? '当前提供的信息无法鉴定，已原路退款'
      : '您的退款已通过，鉴定费已原路返还';
  if (status !== photoOrderStatus.finished) return descriptions[status] ?? '';
  if (isDecided(result)) return is_insured ? '' : '无兜底服务订单，平台不承担兜底责任';
  return fromInside ? '当前提供的信息无法鉴定，建议进行实物鉴定' : '当前提供的信息无法鉴定，鉴定费已原路返回';
}

export const showresult = ({ status, ident_photo }: Judged) =>
  status === photoOrderStatus.finished ||
  (status === photoOrderStatus.refunded && ident_photo?.result === inspectionResults.undecided);

/** The verdict that is stamped on a card of the list. */
export const resultImage = ({ status, ident_photo }: Judged) =>
  ident_photo?.status !== photoOrderStatus.finished ||
  (status === photoOrderStatus.refunded && isDecided(ident_photo.result))
    ? undefined
    : (ident_photo.result ?? inspectionResults.undecided);

/** The points, then further photos, then the expert's examples. */
export const slotsOf = (holder?: { photos?: string; other_pic?: string; appraiser_pic?: string }): PhotoSlot[] => [
  ...listIn<PhotoSlot>(holder?.photos),
  ...(holder?.other_pic ?? '').split(',').flatMap((image) => (image ? { name: '其他', image } : [])),
  ...listIn<PhotoSlot>(holder?.appraiser_pic).map((example) => ({ ...example, name: '样例' })),
];

/** The photos that the user has sent with the order. */
export const userPicturesOf = ({ ident_photo }: AuthenOrder) => slotsOf(ident_photo).filter(({ image }) => image);

export const commentsOf = ({ ident_photo }: AuthenOrder) =>
  ident_photo?.ident_result?.flatMap((stage) => stage.ident_result_comphoto ?? []) ?? [];

export function itemOf({ ident_photo }: Pick<AuthenOrder, 'ident_photo'>) {
  const series = ident_photo?.appraisal_classify_online;
  return {
    image: series?.image_url,
    brand: series?.brand?.name,
    category: ident_photo?.category?.name || '箱包',
    note: series?.name,
  };
}

/** Opens the confirmation for an order that is still unpaid. */
export function paymentOf(order: AuthenOrder) {
  const { order_num, order_source, insurance_pay_type, insured_amount, is_insured } = order;
  const { image = '', category, note } = itemOf(order);
  return {
    // The category decides whether a guarantee is offered.
    data: {
      order_jd: { order_num },
      appraisal_classify_online: { image_url: image },
      category: { id: order.ident_photo?.category_id },
    },
    from: 'identificationresult',
    sname: note,
    category_name: category,
    category_id: -1,
    brand: order.ident_photo?.appraisal_classify_online?.brand,
    type: identKinds.photos,
    order_source,
    insurance_pay_type,
    insured_amount,
    is_insured,
  } as const;
}

const payTypeNames: Record<number, string> = {
  [identPayTypes.wechat]: '微信支付',
  [identPayTypes.alipay]: '支付宝支付',
  [identPayTypes.card]: '鉴定卡',
  [identPayTypes.points]: '积分',
  [identPayTypes.freeCount]: '免费次数',
  [identPayTypes.listingTag]: 'Quor挂牌',
};

/** What the order was paid with. */
export function paymentLine({
  pay_type,
  points,
  cards_num,
  deduct_money,
  appraisal,
}: Pick<AuthenOrder, 'pay_type' | 'points' | 'cards_num' | 'deduct_money' | 'appraisal'>) {
  const { card, points: byPoints, freeCount } = identPayTypes;
  const fen = isOneOf(pay_type, [card, byPoints]) ? deduct_money : appraisal;
  const amount = `${isOneOf(pay_type, [card, byPoints, freeCount]) ? '-' : ''}￥${(fen || 0) / 100}`;
  return { label: payTypeNames[pay_type] ?? '', value: `${usetitle(pay_type, points, cards_num)} ${amount}`.trim() };
}
