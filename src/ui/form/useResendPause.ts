import { useState } from 'react';
import { useEverySecond } from '@/core/navigation/useInFront';

/** The minute between two SMS codes: `start` begins it, `end` cuts it short, and `left` are its seconds. */
export function useResendPause(pause = 60) {
  const [until, setUntil] = useState<number>();
  const [left, setLeft] = useState(0);

  // By the clock, since timers stand still while the user reads the SMS in another app.
  useEverySecond(() => setLeft(Math.max(0, Math.round(((until ?? 0) - Date.now()) / 1000))), left > 0);

  function wait(seconds: number) {
    setUntil(Date.now() + seconds * 1000);
    setLeft(seconds);
  }
  return { left, isSent: until !== undefined, start: () => wait(pause), end: () => wait(0) };
}
