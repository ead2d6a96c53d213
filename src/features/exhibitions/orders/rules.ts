import dayjs from 'dayjs';
import { twoDigits } from '@/core/format/time';
import type { ExhibitionAttendee, ExhibitionOrder, ExhType, OwnPlace } from '../types';

export const orange = '#FF8205';
const grey = '#858B9C';

const kindNames: Record<ExhType, string> = {
  20: '展位',
  30: '年票门票',
  40: '年票展位',
  50: '年票展位+年票门票',
  60: '酒店',
};

export const kindName = (kind: ExhType = 0) => kindNames[kind] ?? '门票';
export const isAnnual = (kind: ExhType = 0) => [30, 40, 50].includes(kind);
export const personWord = (kind?: ExhType) => (kind === 60 ? '入住人' : '参会人');

export function stateOf(status: number, closureType?: number) {
  const closed = { 1: '超时取消', 2: '用户关闭' }[closureType ?? 0] ?? '订单退款';
  const label = { 0: '待支付', 10: '可使用', 20: '已完结', 30: closed }[status];
  return { label, color: status <= 10 ? orange : grey };
}

export const codeLinkOf = (status: number) => ({
  text: `核销码（${{ 0: '待开始', 10: '可用', 20: '已核销' }[status] ?? '已过期'}）`,
  color: status <= 10 ? orange : grey,
});

export const boothText = (booth: string | undefined, dates: string[]) => (booth ? `展位:${booth}` : '') + dates.join();

export const boothAndDates = (order: ExhibitionOrder) =>
  boothText(
    order.merchantExhibitionOrderLocation?.zw_name,
    order.merchantExhibitionOrderTime?.map(({ date }) => date) ?? [],
  );

/** Whole seconds, negative once the time has passed; 0 without a time. */
export const secondsUntil = (time: string | undefined, now: number) => (time ? dayjs(time).diff(now, 'second') : 0);

export const timeRemaining = (seconds: number) => [Math.floor(seconds / 60), seconds % 60].map(twoDigits).join(':');

export const maskPhone = (phone?: string) => (phone ?? '').replace(/^(\d{3})\d{4}(?=\d)/, '$1****');
export const isMobile = (phone: string) => /^1[3-9]\d{9}$/.test(phone);

export function placeLabel({ merchant_exhibition_attendee_id, name, phone }: ExhibitionAttendee) {
  if (merchant_exhibition_attendee_id) return name;
  return phone ? '待完善用户' : '待关联用户';
}

/** A code's state by the phone's clock, between two answers of the server. */
export function codeStatusAt(status: number, exhibition: ExhibitionOrder['merchantExhibition'], now: number) {
  const { actual_start_time, end_time } = exhibition ?? {};
  if (!actual_start_time || !end_time) return status;
  const isOver = secondsUntil(end_time, now) <= 0;
  if (status === 0 && secondsUntil(actual_start_time, now) < 1) return isOver ? 30 : 10;
  return (status === 10 || status === 20) && isOver ? 30 : status;
}

export function canEditAttendees(
  { merchantExhibition, merchantExhibitionOrderDetail: line }: ExhibitionOrder,
  now: number,
) {
  const isAhead = secondsUntil(merchantExhibition?.actual_start_time, now) >= 1;
  return isAhead && !isAnnual(line?.exh_type) && (line?.attendee_count ?? 0) > 0;
}

/** How many more people can join the order. */
export function freePlaces(order: ExhibitionOrder) {
  if (order.status === 20 || order.status === 30) return 0;
  const taken = order.merchantExhibitionOrderAttendee?.length ?? 0;
  return Math.max(0, (order.merchantExhibitionOrderDetail?.attendee_count ?? 0) - taken);
}

export const attendeeButtonTitle = (order: ExhibitionOrder) =>
  (freePlaces(order) > 0 ? '添加' : '查看') + personWord(order.merchantExhibitionOrderDetail?.exh_type);

export const peopleOn = (order: ExhibitionOrder) =>
  (order.merchantExhibitionOrderAttendee ?? []).map((place) => ({ id: place.merchant_exhibition_attendee_id }));

export const hasEnded = ({ end_time }: OwnPlace, now: number) => secondsUntil(end_time, now) <= -1;

export const wantsFace = (place: OwnPlace, now: number) =>
  !hasEnded(place, now) && [0, 10, 20, 60].includes(place.exh_type) && Boolean(place.phone) && !place.photo;
