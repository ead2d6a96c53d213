import { createContext, type Ref, use, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Platform } from 'react-native';

/** Whether the window around has come up; only Android needs to know. */
export const IsShown = createContext(true);

interface Focused<T> {
  ref?: Ref<T>;
  autoFocus?: boolean;
}

/** A field's `autoFocus`. Android gives a window no keyboard before it is in front, a moment after it has come up. */
export function useAutoFocus<T extends { focus(): void }>({ ref, autoFocus = false }: Focused<T>) {
  const isShown = use(IsShown);
  const [waits] = useState(autoFocus && !isShown && Platform.OS === 'android');
  const field = useRef<T>(null);
  useImperativeHandle(ref, () => field.current as T, []);
  useEffect(() => {
    if (!waits || !isShown) return;
    const timer = setTimeout(() => field.current?.focus(), 200);
    return () => clearTimeout(timer);
  }, [waits, isShown]);
  return { ref: field, autoFocus: autoFocus && !waits };
}
