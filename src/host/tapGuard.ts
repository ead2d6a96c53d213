import { areTapsHeld } from './holdTaps';

/** For the view around everything, windows too: it takes a touch that is held. Fields and lists still get theirs. */
export const tapGuard = { onStartShouldSetResponderCapture: () => areTapsHeld() };
