/*
 * Words the time left until a lock expires.
 */
import dayjs from 'dayjs';

export const overdue = '已超时';

/** How long a lock still runs, in its two largest units. */
export function formatDeadline(expire_time?: string | null, now = Date.now()) {
  if (!expire_time) return '';
  const minutes = dayjs(expire_time).diff(now) / 60_000;
  // Negated so that the NaN of an unreadable date counts as overdue too.
  if (!(minutes > 0)) return overdue;
  // Rounds up, so the last 30 seconds read 1 minute, not 0.
  if (minutes < 60) return `剩余${Math.ceil(minutes)}分钟`;
  const hours = Math.floor(minutes / 60);
  const part = (count: number, unit: string) => (count ? `${count}${unit}` : '');
  if (hours < 24) return `剩余${hours}小时${part(Math.floor(minutes % 60), '分钟')}`;
  return `剩余${Math.floor(hours / 24)}天${part(hours % 24, '小时')}`;
}
