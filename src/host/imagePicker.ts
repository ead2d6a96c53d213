export const imagePicker = () => import('expo-image-picker');
