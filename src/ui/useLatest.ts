import { useLayoutEffect, useRef } from 'react';

/** What was drawn last, for code that runs later than the drawing it comes from. */
export function useLatest<T>(value: T) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
