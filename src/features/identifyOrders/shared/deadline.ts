import { useState } from 'react';
import { parseFormat } from '@/core/format/time';
import { useEverySecond } from '@/core/navigation/useInFront';
import type { Page, Reply } from '@/core/request/endpoint';
import { timeParts } from '@/ui/text/Countdown';

/** An order with the seconds that it had left when it arrived; without them it never closes. */
export type Timed<T> = T & { timeremaining?: number; arrivedAt: number };

export const timed = <T>(order: T, timeremaining?: number): Timed<T> => ({
  ...order,
  timeremaining,
  arrivedAt: Date.now(),
});

/** The same for each row of a page. */
export async function timedPage<T>(call: Promise<Reply<Page<T>>>, read: (order: T) => Timed<T>) {
  const reply = await call;
  return reply && { ...reply, data: { ...reply.data, data: reply.data?.data?.map(read) ?? [] } };
}

export const secondsLeft = ({ timeremaining, arrivedAt }: Timed<object>, now: number) =>
  timeremaining === undefined
    ? undefined
    : Math.max(0, timeremaining - Math.floor(Math.max(0, now - arrivedAt) / 1000));

/** The present time for a screen's countdowns: one timer, which runs only while an order has time left. */
export function useCountdownClock(orders: (Timed<object> | undefined)[]) {
  const [now, setNow] = useState(Date.now);
  const isRunning = orders.some((order) => order && secondsLeft(order, now));
  useEverySecond(() => setNow(Date.now()), isRunning);
  return now;
}

export const clockText = (seconds = 0) => parseFormat('HH:mm:ss', timeParts(seconds * 1000));

export const daysText = (seconds = 0) =>
  parseFormat(seconds < 86_400 ? 'HH小时mm分ss秒' : 'D天HH小时', timeParts(seconds * 1000));
