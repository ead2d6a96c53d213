import { buildSettings } from '@/core/config';
import type { UserAddress } from '@/features/address/types';
import type { CourseCoupon, CourseGoodsDetail, CourseOrderPreview, Delivery, Present } from '../types';

const promotionNames: Record<number, string> = { 1: '入学好礼', 2: '学员福利', 30: '会员优惠' };

/** What the server's preview says of the buyer's promotions; a student's leaves no room for a coupon. */
export function promotionsOf(preview?: CourseOrderPreview) {
  const discounts = preview?.goods_discount_info ?? [];
  const has = (type: number) => discounts.some(({ promotions_type }) => promotions_type === type);
  const student = [1, 2].find(has);
  const memberText = has(30) ? '已享会员优惠价' : undefined;
  return {
    isMember: has(30),
    isStudent: student !== undefined,
    text: student ? `已参加【${promotionNames[student]}】优惠活动` : memberText,
  };
}

/** What comes off the price, each once: a preview may repeat the coupon that it was made with, as a further type. */
export function cutsOf(preview?: CourseOrderPreview, previewed?: CourseCoupon, coupon?: CourseCoupon) {
  const discounts = preview?.goods_discount_info ?? [];
  const repeated = discounts.find(
    ({ promotions_type, discount_value }) =>
      !promotionNames[promotions_type] && discount_value === previewed?.discount_amount,
  );
  const cuts = discounts
    .filter((one) => one !== repeated)
    .map(({ promotions_type, discount_value }) => ({
      name: promotionNames[promotions_type] ?? '优惠',
      fen: discount_value,
    }));
  return coupon ? [...cuts, { name: '优惠券', fen: coupon.discount_amount }] : cuts;
}

export const presentsOf = ({ presentation_list }: CourseGoodsDetail): Present[] =>
  (presentation_list ?? []).map(({ type, type_one, type_two }) =>
    type === 1 ? { id: 0, ...type_one, type } : { id: 0, ...type_two, type: 2, price: type_two?.sell_price },
  );

export const deliveryOf = ({ name, phone, province, city, area, address }: UserAddress): Delivery => ({
  receiver: name,
  phone,
  province,
  city,
  county: area,
  detail: address,
});

/** The WeChat code of the teacher who looks after that kind of course. */
export function getImage(course_type = 0) {
  const codes = buildSettings.courseTeacherCodes;
  if ([8, 10, 12, 13, 14, 15].includes(course_type)) return codes.a;
  return { 9: codes.b, 11: codes.c }[course_type] ?? codes.other;
}
