/*
 * Turns orders into the props of the one `Letter` component, so that photo orders, physical orders
 * and the seller's view share a layout. `imageLetter` and `realLetter` start from the common
 * `letterOf`, which sets title, verdict and small print, and add their own pictures and facts.
 * `sellerLetter` builds its own head and uses only the small print.
 */
import { orderBy } from 'es-toolkit/array/orderBy';
import { identKinds, identPayTypes } from '@/core/codes/identification';
import { isOneOf } from '@/core/codes/isOneOf';
import { listIn } from '@/core/format/text';
import { commentsOf, itemOf, paymentLine, userPicturesOf, verdictTexts } from '../image/rules';
import { appR, type LetterProps } from '../shared/Letter';
import type { AuthenOrder, RealOrder } from '../types';

/** The small print of an opinion letter; `type` is the kind of order. */
function disclaimers(type: number, result: number) {
  // The text for listings does not depend on the verdict, so it returns before the lines that do.
  if (type === identKinds.listing) {
    return [
      '• 该意见书根据中检鉴定意见自动生成，详细溯源信息可扫描寄回物品防伪扣上二维码查看',
      '• 本鉴定意见依据送检样品经检验鉴定得出，此后如送检品状况发生变化，本鉴定意见不再适用',
    ];
  }
  const way = type === identKinds.photos ? '图片鉴定' : '实物鉴定';
  // A verdict outside 1 to 3 finds no entry, which leaves `undefined` as the last line.
  const verdictLines: Record<number, string> = {
    1: `• 经${way}该委托商品基本符合品牌方公示的技术信息及工艺特征`,
    2: `• 经${way}该委托商品基本不符合品牌方公示的技术信息及工艺特征`,
    3: `• ${type === identKinds.photos ? '网络图片鉴定 ' : ''}因为各种条件局限 导致无法出具结论，如需要实物检测请联系人工客服`,
  };
  return [
    type === identKinds.photos
      ? '• 图片鉴定存在局限性仅代表团队意见，不参与第三方纠纷'
      : '• 实物鉴定仅代表团队意见，不参与第三方纠纷',
    verdictLines[result],
  ];
}

/**
 * Only a missing amount stays `undefined`; 0 is a real sum and becomes ￥0, and 1990 becomes ￥19.9.
 */
const yuan = (fen?: number) => (fen === undefined ? undefined : `￥${fen / 100}`);

const letterOf = (type: number, result: number) => ({
  title: '鉴定意见书',
  result,
  verdict: verdictTexts[result] ?? '无法出具结论',
  lines: disclaimers(type, result),
});

export function imageLetter(order: AuthenOrder): LetterProps {
  const photos = userPicturesOf(order);
  const { label, value } = paymentLine(order);
  // Paid through a wallet, the payment line would only repeat the price, so its value is left out
  // below. Points or cards keep theirs, such as 使用199积分 -￥19.9.
  const isByWallet = isOneOf(order.pay_type, [identPayTypes.wechat, identPayTypes.alipay]);
  // Puts the newest remark first; `ask` then tells whether it is a request for photos or a message
  // from the expert.
  const said = orderBy(commentsOf(order), ['created_at'], ['desc']);
  return {
    ...letterOf(identKinds.photos, order.ident_photo?.result),
    ...itemOf(order),
    image: photos[0]?.image,
    photos: photos.slice(0, 3),
    facts: [
      ['订单编号', order.order_num],
      ['委托人', order.users?.nickname, order.users?.avatar],
      ['委托日期', order.created_at?.slice(0, 10)],
      ['支付时间', order.payment_at],
      ['鉴定费', yuan(order.appraisal)],
      [label, label && !isByWallet ? value : undefined],
      ['实付款', yuan(order.paid_amount)],
      ['备注', order.ident_photo?.remark],
      ['鉴定师', undefined, order.avatar],
      ...said.map(({ ask, remark }): [string, string] => [ask === 1 ? '补图说明' : '鉴定师留言', remark]),
    ],
  };
}

export const realLetter = (order: RealOrder, type: number): LetterProps => ({
  ...letterOf(type, order.appraisal_result),
  image: order.brand?.logo,
  brand: order.brand?.name,
  category: order.category || '箱包',
  note: order.server?.service_name,
  photos: listIn<{ result: string }>(order.photos)
    .slice(0, 3)
    .map(({ result }) => ({ image: result })),
  facts: [
    ['订单编号', order.order_no],
    ['鉴定时间', order.result_time],
    ['支付时间', order.pay_time || '--'],
    ['鉴定费', yuan(order.server?.appraisal)],
    ['实付款', yuan(order.payment_paid)],
  ],
});

/** What a seller sees of the buyer's order: nothing of who asked, or what was paid. */
export function sellerLetter(order: AuthenOrder): LetterProps {
  // Before there is an `ident_photo`, the empty object leaves all three undefined instead of
  // throwing.
  const { result, jds_remark, appraisal_classify_online } = order.ident_photo ?? {};
  const brand = appraisal_classify_online?.brand;
  return {
    title: '图片鉴定结果',
    result,
    verdict: appR[result],
    image: brand?.logo,
    brand: [brand?.english_brand_name, brand?.chinese_brand_name].filter(Boolean).join('\n'),
    category: itemOf(order).category,
    photos: userPicturesOf(order).slice(0, 3),
    facts: [
      ['鉴定日期', order.created_at?.slice(0, 10)],
      ['鉴定师备注', jds_remark],
    ],
    lines: disclaimers(0, result),
  };
}
