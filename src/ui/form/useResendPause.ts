import { useEffect, useState } from 'react';

/** The minute between two SMS codes: `start` begins it, `end` cuts it short, and `left` are its seconds. */
export function useResendPause(pause = 60) {
  const [until, setUntil] = useState<number>();
  const [left, setLeft] = useState(0);
  const isCounting = left > 0;

  // By the clock, since timers stand still while the user reads the SMS in another app.
  useEffect(() => {
    if (!until || !isCounting) return;
    const timer = setInterval(() => setLeft(Math.max(0, Math.round((until - Date.now()) / 1000))), 1000);
    return () => clearInterval(timer);
  }, [until, isCounting]);

  function wait(seconds: number) {
    setUntil(Date.now() + seconds * 1000);
    setLeft(seconds);
  }
  return { left, isSent: until !== undefined, start: () => wait(pause), end: () => wait(0) };
}
