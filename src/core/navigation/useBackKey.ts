import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from './backKey';

/** While a screen is in front, the back key does what its back button does. */
export function useBackKey(leave: () => void) {
  const isFocused = useIsFocused();
  const onBack = useEffectEvent(leave);
  useEffect(() => {
    if (!isFocused) return;
    return onBackKey(() => {
      onBack();
      return true;
    });
  }, [isFocused]);
}
