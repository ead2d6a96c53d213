import { useEffect, useEffectEvent, useState } from 'react';
import { succeed } from '@/core/request/succeed';
import { useLatest } from '@/ui/useLatest';
import { calcOrderPriceInside, type OrderWish } from '../api';

const pause = 600;

/**
 * What the server asks for a wish, worked out when the user pauses, and again with each load of the goods. The last
 * amount shows meanwhile.
 */
export function useOrderPrice(wish: OrderWish | undefined, loads: number) {
  const key = JSON.stringify(wish);
  const asked = key && `${loads} ${key}`;
  const latest = useLatest({ key, asked });
  const [priced, setPriced] = useState<{ asked?: string; fen: number }>();

  /** The amount at this moment; undefined when it can't be had. */
  async function ask() {
    const reply = wish && (await succeed(calcOrderPriceInside({ ...wish, loading: true })));
    const fen = reply?.data?.final_amount_sum;
    if (typeof fen !== 'number') return undefined;
    // A load that has ended meanwhile brings an amount of its own, but the tap that asked for this one still counts.
    if (latest.current.asked === asked) setPriced({ asked, fen });
    return fen;
  }
  /** The amount that shows, once it is the one for exactly this wish; undefined when that has changed meanwhile. */
  async function exact() {
    if (priced && priced.asked === asked) return priced.fen;
    const fen = await ask();
    return latest.current.key === key ? fen : undefined;
  }

  const compute = useEffectEvent(exact);
  const isFirst = useEffectEvent(() => !priced);
  useEffect(() => {
    if (!asked) return;
    const timer = setTimeout(() => compute(), isFirst() ? 0 : pause);
    return () => clearTimeout(timer);
  }, [asked]);

  return { shown: priced?.fen, exact, ask };
}
