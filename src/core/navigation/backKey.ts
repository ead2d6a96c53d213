import { BackHandler } from 'react-native';

/**
 * Asks `handler` when the user goes back, the newest first; true means it has dealt with it. Otherwise the navigation
 * goes back. Ends with the returned function.
 */
export function onBackKey(handler: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
