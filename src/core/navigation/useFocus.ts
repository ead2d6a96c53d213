import { useIsFocused } from '@react-navigation/native';
import { type EffectCallback, useEffect, useEffectEvent } from 'react';

/** Runs whenever the screen comes to the front; what it returns runs when another one covers it or it closes. */
export function useFocus(onFocus: EffectCallback) {
  const isFocused = useIsFocused();
  const run = useEffectEvent(onFocus);
  useEffect(() => (isFocused ? run() : undefined), [isFocused]);
}
