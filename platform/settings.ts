import example from '../settings.example.json';

/** The platform and the app read the same settings. */
export const settings = {
  ...example,
  ...(JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}') as Partial<typeof example>),
};
