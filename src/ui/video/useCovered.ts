import { NavigationContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';
import { useFullVideo } from './fullVideo';

/** Whether another screen, or the page for one video, lies over the videos here; they wait until it is gone. */
export function useCovered() {
  const navigation = useContext(NavigationContext);
  const isInFront = useSyncExternalStore(
    (changed) => {
      const ends = [navigation?.addListener('focus', changed), navigation?.addListener('blur', changed)];
      return () => {
        for (const end of ends) end?.();
      };
    },
    () => navigation?.isFocused() ?? true,
  );
  return useFullVideo() !== undefined || !isInFront;
}
