import { BackHandler } from 'react-native';

/**
 * Calls `handler` when the user goes back by key or swipe. The newest handler is asked first, and one that returns true
 * is the last; without any, the navigation goes back. The returned function takes the handler out.
 */
export function onBackKey(handler: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
