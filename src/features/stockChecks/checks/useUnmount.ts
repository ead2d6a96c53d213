import { useEffect, useEffectEvent } from 'react';

/** Tells the opener of a screen that it has gone, however it was left. */
export function useUnmount(onGone?: () => void) {
  const tell = useEffectEvent(() => onGone?.());
  useEffect(() => () => tell(), []);
}
