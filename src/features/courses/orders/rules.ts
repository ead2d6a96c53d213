import { clockParts } from '@/core/format/time';
import { type CourseOrder, courseOrderStates } from '../types';

const states: Record<number, string> = {
  [courseOrderStates.unpaid]: '待支付',
  [courseOrderStates.paid]: '待成交',
  [courseOrderStates.toShip]: '待发货',
  [courseOrderStates.shipped]: '已发货',
  [courseOrderStates.completed]: '已完成',
};
const closings: Record<number, string> = { 1: '自动取消', 2: '用户手动取消', 3: '后台取消' };

export const statusUi = ({ order_state, order_close_type }: Pick<CourseOrder, 'order_state' | 'order_close_type'>) =>
  order_state === courseOrderStates.closed ? (closings[order_close_type ?? 0] ?? '已关闭') : states[order_state];

/** Minutes and seconds; whole hours are left out. */
export const minutesLeft = (seconds: number) => clockParts(Math.max(0, seconds)).slice(1).join(':');

export function calculateLevelAndDisplay(exp: number) {
  const level = Math.min(4, Math.floor(exp / 100) + 1);
  return { level, displayExp: `${exp}/${level * 100}` };
}
