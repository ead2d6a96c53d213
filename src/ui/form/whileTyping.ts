import { Platform } from 'react-native';

/**
 * For what scrolls beside a field: a tap counts while the keyboard is up, and a drag hides the keyboard. A browser would
 * take every scroll for a drag, also its own to the field that was tapped.
 */
export const whileTyping = {
  keyboardShouldPersistTaps: 'handled',
  keyboardDismissMode: Platform.OS === 'web' ? 'none' : 'on-drag',
} as const;

/** For the `View` around a button after which the typing goes on: a browser would give the focus to the button. */
export const staysTyping = Platform.OS === 'web' && {
  onMouseDown: (event: { preventDefault(): void }) => event.preventDefault(),
};
