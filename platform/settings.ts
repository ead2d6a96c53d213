import { readSettings } from '@/core/settings';

/** The platform and the app read the same settings. */
export const settings = readSettings(process.env.EXPO_PUBLIC_SETTINGS);
