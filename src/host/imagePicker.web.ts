export const imagePicker = () => import('expo-image-picker');

// A browser opens its file chooser only shortly after a tap, so the code for it comes with the first screen that picks.
imagePicker().catch(() => undefined);
// The code that cuts a photo comes along: fetched after the choice, it may be out of reach, and the photo is lost.
import('expo-image-manipulator').catch(() => undefined);
