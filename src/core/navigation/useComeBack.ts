import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

/** Runs each time the screen comes back to the front, but not when it opens. */
export function useComeBack(onBack: () => void) {
  const comeBack = useEffectEvent(onBack);
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    // A screen that opens below another one was left from the start, and no event says so.
    let hasLeft = navigation?.isFocused() === false;
    const endBlur = navigation?.addListener('blur', () => {
      hasLeft = true;
    });
    const endFocus = navigation?.addListener('focus', () => {
      if (hasLeft) comeBack();
    });
    return () => {
      endBlur?.();
      endFocus?.();
    };
  }, [navigation]);
}
