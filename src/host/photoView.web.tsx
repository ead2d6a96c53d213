/** A browser has no photo view of the phone's. */
export const AndroidPhotoView = undefined;
export const ImageViewAndroid2 = undefined;
