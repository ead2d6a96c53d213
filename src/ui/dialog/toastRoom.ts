import { NavigationContext } from '@react-navigation/native';
import { useContext, useLayoutEffect, useSyncExternalStore } from 'react';
import { makeSubscribers } from '@/core/subscribers';
import type { Toast } from '@/core/toast';

const notices = new Set<{ text: string; isInFront: () => boolean }>();
const { redraw, subscribe } = makeSubscribers();

/** While a notice with a button stands in the middle of the screen, toasts go below it and don't repeat its text. */
export function useClearOfToasts(text: string) {
  const navigation = useContext(NavigationContext);
  useLayoutEffect(() => {
    const notice = { text, isInFront: () => navigation?.isFocused() ?? true };
    notices.add(notice);
    redraw();
    return () => {
      notices.delete(notice);
      redraw();
    };
  }, [text, navigation]);
}

/** Where a toast goes; nowhere when the screen says the same already. */
export const useToastPlace = (toast: Toast | undefined) =>
  useSyncExternalStore(subscribe, () => {
    const shown = [...notices].filter(({ isInFront }) => isInFront());
    if (shown.some(({ text }) => text === toast?.text)) return undefined;
    return toast?.place === 'centre' && shown.length > 0 ? 'bottom' : toast?.place;
  });
