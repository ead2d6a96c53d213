import { NavigationContext, NavigationRouteContext, PreventRemoveContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useId } from 'react';
import { Platform } from 'react-native';
import { onBackKey } from './backKey';
import { useInFront } from './useInFront';

/** While a screen is in front, the back key, and on iOS the swipe back, do what its back button does. */
export function useBackKey(leave: () => void) {
  const isInFront = useInFront();
  const onBack = useEffectEvent(leave);
  useEffect(() => {
    if (!isInFront) return;
    return onBackKey(() => {
      onBack();
      return true;
    });
  }, [isInFront]);
  useSwipeBack(leave, isInFront && Platform.OS === 'ios');
}

/** As with the key, only the newest is asked: a panel before its screen. */
const waiting: string[] = [];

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
    if (!isHeld || !navigation || !key) return;
    const mark = (isOn: boolean) => {
      setPreventRemove?.(id, key, isOn);
      notifyPreventRemove?.();
    };
    mark(true);
    waiting.push(id);
    const stopHearing = navigation.addListener('beforeRemove', (event) => {
      if (event.data.action.type !== 'POP' || waiting.at(-1) !== id) return;
      event.preventDefault();
      onSwipe();
    });
    return () => {
      stopHearing();
      waiting.splice(waiting.indexOf(id), 1);
      mark(false);
    };
  }, [isHeld, navigation, key, id, setPreventRemove, notifyPreventRemove]);
}
