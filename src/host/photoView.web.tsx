/** A browser has no photo view of the phone's. */
export const AndroidPhotoView = undefined;
