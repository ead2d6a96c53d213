import { existsSync, readFileSync } from 'node:fs';
import { readSettings } from '@/core/settings';

// Import this before anything of the platform: both the platform and the app's bundler read the settings from here.
try {
  if (!process.env.EXPO_PUBLIC_SETTINGS && existsSync('settings.json')) {
    process.env.EXPO_PUBLIC_SETTINGS = JSON.stringify(JSON.parse(readFileSync('settings.json', 'utf8')));
  }
  readSettings(process.env.EXPO_PUBLIC_SETTINGS);
} catch (error) {
  const { message } = error as Error;
  // What a parser quotes may be a key.
  const reason = error instanceof SyntaxError ? message.replace(/, \.*".*"\.*/s, '') : message;
  console.error(`The settings can't be used. ${reason}`);
  process.exit(1);
}
