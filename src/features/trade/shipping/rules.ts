import { checkNumberTen } from '@/core/format/input';
import type { ExpressCompany, Waybill } from '../types';

export const usualCouriers: [ExpressCompany, ExpressCompany] = [
  { company: '顺丰快运', company_code: 'shunfengkuaiyun' },
  { company: '京东', company_code: 'jd' },
];

/** An empty `company_code`: no courier is chosen, and `company` is what is being searched for. */
export const blankWaybill: Waybill = { ...usualCouriers[0], express_id: '' };

/** What is wrong with a waybill; "" when nothing is. */
export function waybillFault({ company_code, express_id }: Waybill) {
  if (!company_code) return '请选择快递公司！';
  if (!express_id) return '请输入快递单号！';
  return express_id.length < 8 ? '请输入正确的快递单号！' : '';
}

/** The field that the code of inspected goods is sent in; undefined for a code of neither kind. */
export function traceField(code: string) {
  if (code.startsWith('JC')) return { appraisal_code: code };
  return checkNumberTen(code) ? { serial_string: code } : undefined;
}
