import type { ViewStyle } from 'react-native';

/** Which ways the browser itself may scroll from here; a style that only browsers know. */
export const touchAction = (value: 'none' | 'pan-x' | 'pan-y') => ({ touchAction: value }) as ViewStyle;
