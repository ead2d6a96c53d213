import { Linking } from 'react-native';

/** Calls a number that came from outside; nothing but the number gets into the link. */
export const dial = (phone: string, scheme: 'tel:' | 'tel://' = 'tel:') =>
  Linking.openURL(scheme + phone.replace(/[^\d+-]/g, '')).catch(() => undefined);
