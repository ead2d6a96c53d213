import { useRef } from 'react';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';

/** Gives a picker's choice to the screen that opened it and closes the picker; taps during the closing do nothing. */
export function useHandBack<T>(callback?: (choice: T) => void) {
  const page = usePage();
  const isDone = useRef(false);
  return (choice: T) => {
    if (isDone.current) return;
    isDone.current = true;
    callback?.(choice);
    closePage(page);
  };
}
