import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';

const nothing = () => undefined;

// A browser on a desk can't turn its screen.
export const turnToLandscape = () => lockAsync(OrientationLock.LANDSCAPE).catch(nothing);
export const turnAsHeld = () => lockAsync(OrientationLock.ALL).catch(nothing);
export const turnToPortrait = () => lockAsync(OrientationLock.PORTRAIT_UP).catch(nothing);
export const turnFreely = () => unlockAsync().catch(nothing);
