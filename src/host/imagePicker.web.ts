export const imagePicker = () => import('expo-image-picker');

// A browser opens its file chooser only shortly after a tap, so the code for it comes with the first screen that picks.
imagePicker().catch(() => undefined);
