import dayjs from 'dayjs';
import type { MessageBody } from '../types';

/** When a message was written, as short as the day allows; a list leaves out the hour of earlier days. */
export function messageTime(time: number, { isShort = false } = {}) {
  const then = dayjs(time);
  const today = dayjs();
  const hour = then.format('HH:mm');
  if (then.isSame(today, 'day')) return hour;
  const isYesterday = then.isSame(today.subtract(1, 'day'), 'day');
  const day = isYesterday ? '昨天' : then.format(then.isSame(today, 'year') ? 'M月D日' : 'YYYY年M月D日');
  return isShort ? day : `${day} ${hour}`;
}

/** A message in one line. */
export function messageLine(body: MessageBody) {
  if (body.type === 'text') return body.text;
  if (body.type !== 'card') return body.type === 'order' ? '[鉴定订单]' : '[消息]';
  const { card } = body;
  if (card.cmd === 'Trade') return `[订单] ${card.order_no}`;
  return `${card.cmd === 'product_card' ? '[出价]' : '[商品]'} ${card.title ?? ''}`;
}
