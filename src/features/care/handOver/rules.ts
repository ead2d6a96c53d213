import dayjs from 'dayjs';
import { range } from 'es-toolkit/math/range';
import { pick } from 'es-toolkit/object/pick';
import { buildSettings } from '@/core/config';
import type { HandOver, NurseAddress } from '../types';

export interface Slot {
  time: string;
  /** The slot's end, which is what the courier is told. */
  value: string;
}

/** `day`: 1 today, 2 tomorrow, 3 the day after. */
export interface PickupTime {
  day: number;
  slot?: Slot;
}

export interface HandOverForm extends PickupTime {
  delivery_type: number;
  user?: NurseAddress;
  back?: NurseAddress;
  courier?: number;
  express_no: string;
}

export const dayNames: Record<number, string> = { 1: '今天', 2: '明天', 3: '后天' };
const withinTheHour: Slot = { time: '一小时内', value: '一小时内' };

const hourText = (hour: number) => `${String(hour).padStart(2, '0')}:00`;
const slotsFrom = (first: number) =>
  range(first, 19).map((hour) => ({
    time: `${hourText(hour)}-${hourText(hour + 1)}`,
    value: `${hourText(hour + 1)}:00`,
  }));

const isCourierOut = (day: number, hour: number) => day === 1 && hour >= 9 && hour <= 18;

export const daysAt = (hour: number) => (hour > 18 ? [2, 3] : [1, 2, 3]);

export const timeList = (day: number, hour: number) =>
  isCourierOut(day, hour) ? [withinTheHour, ...slotsFrom(hour + 1)] : slotsFrom(8);

export function firstPickup(hour: number): PickupTime {
  const day = hour > 18 ? 2 : 1;
  return { day, slot: timeList(day, hour)[0] };
}

export const switchDay = (day: number, hour: number): PickupTime => ({
  day,
  slot: isCourierOut(day, hour) ? withinTheHour : undefined,
});

const contactOf = (address: NurseAddress) => pick(address, ['name', 'phone', 'province', 'city', 'area', 'address']);

/** What is sent about the hand-over, or what the user has to mend first. */
export function handOverOf(form: HandOverForm): HandOver | string {
  const { delivery_type, user, back, courier, day, slot } = form;
  const express_no = form.express_no.trim();
  let way: Omit<HandOver, 'delivery_type' | 'return' | 'platform'>;
  if (delivery_type === 1) {
    if (!user || !slot) return '请将取件信息填写完整';
    const appointment_time = `${dayjs()
      .add(day - 1, 'day')
      .format('YYYY-MM-DD')} ${slot.value}`;
    const when = slot.time === withinTheHour.time ? { pickup_type: 1 } : { pickup_type: 2, appointment_time };
    way = { express_type: 0, user: contactOf(user), ...when };
  } else {
    if (courier === undefined) return '请选择快递公司';
    if (!express_no) return '请扫描或点击输入快递单号';
    if (express_no.length < 11 || express_no.length > 18) return '请填写正确的快递单号';
    way = { express_no, express_type: courier };
  }
  if (!back) return '请选择回寄地址';
  return { delivery_type, return: contactOf(back), platform: buildSettings.careDepartment, ...way };
}
