/** The fingers of a test are faster than any. */
export const holdTaps = () => undefined;
export const areTapsHeld = () => false;
