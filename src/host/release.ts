/** Phones hold all parts of the app; only a browser misses those of a release that is over. */
export const leaveOldRelease = async () => undefined;
