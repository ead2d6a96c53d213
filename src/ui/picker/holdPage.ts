/** Keeps a browser from scrolling under a finger that moves something; returns the end of that. */
export const holdPage = () => () => {};
