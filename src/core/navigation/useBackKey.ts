import { NavigationContext, NavigationRouteContext, PreventRemoveContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useId } from 'react';
import { Platform } from 'react-native';
import { onBackKey } from './backKey';
import { useInFront } from './useInFront';

/** While a screen is in front, the back key, and on iOS the swipe back, do what its back button does. */
export function useBackKey(leave: () => void) {
  const isInFront = useInFront();
  const onBack = useEffectEvent(() => {
    if (isInFront) leave();
    return isInFront;
  });
  // The handler stays while the screen is covered. Added anew on the return, it would be asked before those of the
  // screen's own panels and windows.
  useEffect(() => onBackKey(() => onBack()), []);
  useSwipeBack(leave, isInFront && Platform.OS === 'ios');
}

/** Which screens and panels hold the swipe back. Only the newest of them is asked, as with the key. */
const holders = new Map<string, boolean>();
const newestHolder = () => [...holders].findLast(([, isHeld]) => isHeld)?.[0];

/**
 * iOS calls off the swipe on a screen that is marked as held, and sends a `POP` instead. `usePreventRemove` would also
 * hold back the app's own ways of leaving, none of which is a `POP`.
 */
function useSwipeBack(leave: () => void, isHeld: boolean) {
  const id = useId();
  const navigation = use(NavigationContext);
  const key = use(NavigationRouteContext)?.key;
  const { setPreventRemove, notifyPreventRemove } = use(PreventRemoveContext) ?? {};
  const onSwipe = useEffectEvent(leave);
  useEffect(() => {
    holders.set(id, isHeld);
  }, [id, isHeld]);
  useEffect(() => () => void holders.delete(id), [id]);
  useEffect(() => {
    if (!isHeld || !navigation || !key) return;
    const mark = (isOn: boolean) => {
      setPreventRemove?.(id, key, isOn);
      notifyPreventRemove?.();
    };
    mark(true);
    const stopHearing = navigation.addListener('beforeRemove', (event) => {
      if (event.data.action.type !== 'POP' || newestHolder() !== id) return;
      event.preventDefault();
      onSwipe();
    });
    return () => {
      stopHearing();
      mark(false);
    };
  }, [isHeld, navigation, key, id, setPreventRemove, notifyPreventRemove]);
}
