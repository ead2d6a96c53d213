/*
 * Derives what the order screens show and allow from an order's raw numbers and times. Whatever
 * depends on the clock takes now as a parameter and goes through secondsUntil, so one moment can
 * serve a whole screen and a test can fix it. The places of an order are counted here too:
 * freePlaces feeds the button's title and the limit for adding people.
 */
import dayjs from 'dayjs';
import { isOneOf } from '@/core/codes/isOneOf';
import { twoDigits } from '@/core/format/time';
import {
  codeStatus,
  type ExhibitionAttendee,
  type ExhibitionOrder,
  type ExhType,
  exhTypes,
  type OwnPlace,
  orderStatus,
} from '../types';

const kindNames: Record<ExhType, string> = {
  [exhTypes.booth]: '展位',
  [exhTypes.ticketPass]: '年票门票',
  [exhTypes.boothPass]: '年票展位',
  [exhTypes.fullPass]: '年票展位+年票门票',
  [exhTypes.room]: '酒店',
};

/**
 * A kind without an entry, or none at all, reads as an ordinary ticket.
 */
export const kindName = (kind: ExhType = 0) => kindNames[kind] ?? '门票';
export const isAnnual = (kind: ExhType = 0) =>
  isOneOf(kind, [exhTypes.ticketPass, exhTypes.boothPass, exhTypes.fullPass]);
export const personWord = (kind?: ExhType) => (kind === exhTypes.room ? '入住人' : '参会人');

/** The role of a state's colour in the theme. */
const toneOf = (isOpen: boolean): 'warning' | 'caption' => (isOpen ? 'warning' : 'caption');

/**
 * closureType matters only for a closed order: 1 and 2 have their own words, and anything else, a
 * missing one included, reads as refunded. A status that isn't listed gives an undefined label.
 */
export function stateOf(status: number, closureType?: number) {
  const closed = { 1: '超时取消', 2: '用户关闭' }[closureType ?? 0] ?? '订单退款';
  const labels: Record<number, string> = {
    [orderStatus.unpaid]: '待支付',
    [orderStatus.usable]: '可使用',
    [orderStatus.finished]: '已完结',
    [orderStatus.closed]: closed,
  };
  // Relies on the order of the status numbers: everything up to usable counts as open and gets the
  // warning colour.
  return { label: labels[status], tone: toneOf(status <= orderStatus.usable) };
}

const codeTexts: Record<number, string> = {
  [codeStatus.notStarted]: '待开始',
  [codeStatus.usable]: '可用',
  [codeStatus.redeemed]: '已核销',
};

/**
 * Every status without a text of its own reads as expired.
 */
export const codeLinkOf = (status: number) => ({
  text: `核销码（${codeTexts[status] ?? '已过期'}）`,
  tone: toneOf(status <= codeStatus.usable),
});

/**
 * The dates are joined by commas and follow the booth directly; with neither the result is an
 * empty string.
 */
export const boothText = (booth: string | undefined, dates: string[]) => (booth ? `展位:${booth}` : '') + dates.join();

export const boothAndDates = (order: ExhibitionOrder) =>
  boothText(
    order.merchantExhibitionOrderLocation?.zw_name,
    order.merchantExhibitionOrderTime?.map(({ date }) => date) ?? [],
  );

/** Whole seconds, negative once the time has passed; 0 without a time. */
export const secondsUntil = (time: string | undefined, now: number) => (time ? dayjs(time).diff(now, 'second') : 0);

/**
 * Minutes aren't carried over into hours, so 6000 seconds give 100:00 and 59 give 00:59.
 */
export const timeRemaining = (seconds: number) => [Math.floor(seconds / 60), seconds % 60].map(twoDigits).join(':');

/**
 * Masks digits four to seven, but only if an eighth follows: 13800001234 becomes 138****1234,
 * while 1380000 stays as it is.
 */
export const maskPhone = (phone?: string) => (phone ?? '').replace(/^(\d{3})\d{4}(?=\d)/, '$1****');
export const isMobile = (phone: string) => /^1[3-9]\d{9}$/.test(phone);

/**
 * A place linked to a saved attendee shows the name. Without that link, a phone number means the
 * person still has to complete the data, and no phone means nobody is assigned yet.
 */
export function placeLabel({ merchant_exhibition_attendee_id, name, phone }: ExhibitionAttendee) {
  if (merchant_exhibition_attendee_id) return name;
  return phone ? '待完善用户' : '待关联用户';
}

/** A code's state by the phone's clock, between two answers of the server. */
export function codeStatusAt(status: number, exhibition: ExhibitionOrder['merchantExhibition'], now: number) {
  const { actual_start_time, end_time } = exhibition ?? {};
  // Without both times the phone can't judge, so the server's status stands. This also matters
  // because secondsUntil gives 0 for a missing time, which would count as over.
  if (!actual_start_time || !end_time) return status;
  const isOver = secondsUntil(end_time, now) <= 0;
  // The code opens within the last second before the start. If the end has passed as well, it goes
  // straight from not started to expired.
  if (status === codeStatus.notStarted && secondsUntil(actual_start_time, now) < 1)
    return isOver ? codeStatus.expired : codeStatus.usable;
  // A redeemed code turns into expired too once the exhibition is over.
  return isOver && isOneOf(status, [codeStatus.usable, codeStatus.redeemed]) ? codeStatus.expired : status;
}

export function canEditAttendees(
  { merchantExhibition, merchantExhibitionOrderDetail: line }: ExhibitionOrder,
  now: number,
) {
  // A missing start time gives 0 seconds and therefore forbids editing, just like an exhibition
  // that has begun.
  const isAhead = secondsUntil(merchantExhibition?.actual_start_time, now) >= 1;
  return isAhead && !isAnnual(line?.exh_type) && (line?.attendee_count ?? 0) > 0;
}

/** How many more people can join the order. */
export function freePlaces(order: ExhibitionOrder) {
  if (isOneOf(order.status, [orderStatus.finished, orderStatus.closed])) return 0;
  const taken = order.merchantExhibitionOrderAttendee?.length ?? 0;
  // Three places with one person on them leave 2. The floor of 0 covers orders that list more
  // people than places.
  return Math.max(0, (order.merchantExhibitionOrderDetail?.attendee_count ?? 0) - taken);
}

export const attendeeButtonTitle = (order: ExhibitionOrder) =>
  (freePlaces(order) > 0 ? '添加' : '查看') + personWord(order.merchantExhibitionOrderDetail?.exh_type);

export const peopleOn = (order: ExhibitionOrder) =>
  (order.merchantExhibitionOrderAttendee ?? []).map((place) => ({ id: place.merchant_exhibition_attendee_id }));

/**
 * True from one full second after the end. A missing end time gives 0, so such a place never
 * counts as ended.
 */
export const hasEnded = ({ end_time }: OwnPlace, now: number) => secondsUntil(end_time, now) <= -1;

/**
 * Asks for a photo only while the place is current, has a phone number and lacks a photo. The
 * annual kinds aren't in the list and are never asked.
 */
export const wantsFace = (place: OwnPlace, now: number) =>
  !hasEnded(place, now) &&
  [0, exhTypes.ticket, exhTypes.booth, exhTypes.room].includes(place.exh_type) &&
  Boolean(place.phone) &&
  !place.photo;
