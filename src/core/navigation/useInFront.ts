import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { useComeBack } from './useComeBack';

/** Whether no other screen or tab lies over this one. A component outside of all screens is always in front. */
export function useInFront() {
  const navigation = useContext(NavigationContext);
  return useSyncExternalStore(
    (changed) => {
      const ends = [navigation?.addListener('focus', changed), navigation?.addListener('blur', changed)];
      return () => {
        for (const end of ends) end?.();
      };
    },
    () => navigation?.isFocused() ?? true,
  );
}

/** False while the app lies in the background. */
export const useAppInFront = () =>
  useSyncExternalStore(
    (changed) => {
      const listening = AppState.addEventListener('change', changed);
      return () => listening.remove();
    },
    () => AppState.currentState !== 'background',
  );

/** Runs once a second. It rests while its screen is covered, and catches up as soon as the screen is back. */
export function useEverySecond(onTick: () => void, runs = true) {
  const tick = useEffectEvent(onTick);
  const ticks = useInFront() && runs;
  useComeBack(() => runs && onTick());
  useEffect(() => {
    if (!ticks) return;
    const timer = setInterval(() => tick(), 1000);
    return () => clearInterval(timer);
  }, [ticks]);
}
