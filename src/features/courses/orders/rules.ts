import { clockParts } from '@/core/format/time';
import type { CourseOrder } from '../types';

const states: Record<number, string> = { 0: '待支付', 1: '待成交', 2: '待发货', 3: '已发货', 4: '已完成' };
const closings: Record<number, string> = { 1: '自动取消', 2: '用户手动取消', 3: '后台取消' };

export const statusUi = ({ order_state, order_close_type }: Pick<CourseOrder, 'order_state' | 'order_close_type'>) =>
  order_state === 5 ? (closings[order_close_type ?? 0] ?? '已关闭') : states[order_state];

/** Minutes and seconds; whole hours are left out. */
export const minutesLeft = (seconds: number) => clockParts(Math.max(0, seconds)).slice(1).join(':');

export function calculateLevelAndDisplay(exp: number) {
  const level = Math.min(4, Math.floor(exp / 100) + 1);
  return { level, displayExp: `${exp}/${level * 100}` };
}
