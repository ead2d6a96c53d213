/** The computer that serves the app to this browser. */
export const servedFrom = () => globalThis.location?.hostname || 'localhost';
