import { NavigationContext } from '@react-navigation/native';
import { sumBy } from 'es-toolkit/math/sumBy';
import { type ReactNode, useContext, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { holdTaps } from '@/host/holdTaps';
import { isSettled } from './useRecord';

/** A record or a pager; `loads` and `starts` count the answers that have come. */
export interface Part {
  answered: boolean;
  loads?: number;
  starts?: number;
}

/**
 * Whether what lies below these parts may be shown: once it is known what they hold, or after 5 s without them. A part
 * that comes or fails after that may push the rest away, so no tap counts for a moment.
 */
export function useSoonSettled(...parts: Part[]) {
  const navigation = useContext(NavigationContext);
  const isKnown = isSettled(...parts);
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    if (isKnown) return;
    const timer = setTimeout(setIsLate, 5000, true);
    return () => {
      clearTimeout(timer);
      setIsLate(false);
    };
  }, [isKnown]);

  const isShown = isKnown || isLate;
  // Another try may bring what has failed.
  const changes = sumBy(parts, ({ answered, loads, starts }) => Number(answered) + Number(Boolean(loads || starts)));
  const last = useRef({ isShown, changes });
  useLayoutEffect(() => {
    const isPushed = last.current.isShown && changes > last.current.changes;
    if (isPushed && navigation?.isFocused() !== false) holdTaps();
    last.current = { isShown, changes };
  });
  return isShown;
}

interface BelowProps {
  parts: Part[];
  /** In its place until then. */
  waiting?: ReactNode;
  children: ReactNode;
}

/** What lies below parts that the page can do without. What decides about money, or is sent, waits by `isSettled`. */
export const Below = ({ parts, waiting, children }: BelowProps) => (useSoonSettled(...parts) ? children : waiting);
