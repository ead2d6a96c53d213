/** A browser has no views of the phone's. */
export const nativeView = () => undefined;
export const handleOf = () => undefined;
export const sendCommand = () => undefined;
