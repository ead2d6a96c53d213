import { existsSync, readFileSync } from 'node:fs';

// Import this before anything of the platform: both the platform and the app's bundler read the settings from here.
if (existsSync('settings.json')) {
  const text = readFileSync('settings.json', 'utf8');
  try {
    process.env.EXPO_PUBLIC_SETTINGS = JSON.stringify(JSON.parse(text));
  } catch (error) {
    console.error(`settings.json is no valid JSON: ${(error as Error).message}`);
    process.exit(1);
  }
}
