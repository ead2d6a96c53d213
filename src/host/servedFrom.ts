import Constants from 'expo-constants';

/** The computer that serves the app to this phone during development. */
export const servedFrom = () => Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost';
