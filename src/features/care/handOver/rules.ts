/*
 * Checks the hand-over form and builds the request from it. The fields of the chosen way come
 * first and the return address last, and the first failure ends the check with its message, so
 * callers must test for a string before they use the result.
 */
import { pick } from 'es-toolkit/object/pick';
import { buildSettings } from '@/core/config';
import { type Pickup, pickupFields } from '@/features/inspection/shared/pickup';
import type { HandOver, NurseAddress } from '../types';

export interface HandOverForm extends Pickup {
  delivery_type: number;
  user?: NurseAddress;
  back?: NurseAddress;
  courier?: number;
  express_no: string;
}

const contactOf = (address: NurseAddress) => pick(address, ['name', 'phone', 'province', 'city', 'area', 'address']);

/** What is sent about the hand-over, or what the user has to mend first. */
export function handOverOf(form: HandOverForm): HandOver | string {
  const { delivery_type, user, back, courier, timeType, slot } = form;
  const express_no = form.express_no.trim();
  let way: Omit<HandOver, 'delivery_type' | 'return' | 'platform'>;
  if (delivery_type === 1) {
    if (!user || !slot) return '请将取件信息填写完整';
    way = { express_type: 0, user: contactOf(user), ...pickupFields(timeType, slot) };
  } else {
    // Compared with undefined because 0 is a valid courier code.
    if (courier === undefined) return '请选择快递公司';
    if (!express_no) return '请扫描或点击输入快递单号';
    // Counted after trimming; 11 and 18 still pass.
    if (express_no.length < 11 || express_no.length > 18) return '请填写正确的快递单号';
    way = { express_no, express_type: courier };
  }
  if (!back) return '请选择回寄地址';
  return { delivery_type, return: contactOf(back), platform: buildSettings.careDepartment, ...way };
}
