import { use } from 'react';
import { type EdgeInsets, SafeAreaInsetsContext } from 'react-native-safe-area-context';

const none: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** What the phone's own bars take from the screen; also outside the navigator. */
export const useInsets = () => use(SafeAreaInsetsContext) ?? none;
