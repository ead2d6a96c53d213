import { useState } from 'react';
import { useEverySecond } from '@/core/navigation/useInFront';

/**
 * The minute between two SMS codes to one number: `start` begins it, `end` cuts it short, and `left` are its seconds.
 * Another number needn't wait.
 */
export function useResendPause(number = '', pause = 60) {
  const [sent, setSent] = useState({ to: '', until: 0 });
  const [left, setLeft] = useState(0);

  // The seconds are counted by the clock, since timers stand still while the user reads the SMS in another app.
  useEverySecond(() => {
    const seconds = Math.round((sent.until - Date.now()) / 1000);
    // More than the whole pause is left only where the clock was set back meanwhile.
    setLeft(seconds > pause ? 0 : Math.max(0, seconds));
  }, left > 0);

  function wait(seconds: number) {
    setSent({ to: number, until: Date.now() + seconds * 1000 });
    setLeft(seconds);
  }
  const isSent = sent.until > 0 && sent.to === number;
  return { left: isSent ? left : 0, isSent, start: () => wait(pause), end: () => wait(0) };
}
