import { useState, useSyncExternalStore } from 'react';

/** Whether something is on that began after this was first drawn. What was on before a window opened would only cover it. */
export function useTurnedOn(subscribe: (redraw: () => void) => () => void, read: () => boolean) {
  const isOn = useSyncExternalStore(subscribe, read, read);
  const [isOlder, setIsOlder] = useState(isOn);
  if (isOlder && !isOn) setIsOlder(false);
  return isOn && !isOlder;
}
