/** Packages that come as modules of a kind Jest can't read as they are. */
const compiled = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  '@react-navigation',
  'expo(nent)?',
  '@expo(nent)?',
  '@shopify/flash-list',
  '@noble',
  'es-toolkit',
  'hono',
  'lucide',
  'test-renderer',
  'standard-navigation',
];

// The phone of the tests is in the platform's time zone, like the browser of the stories.
process.env.TZ = 'Asia/Shanghai';

// The tests' phone is an Android one; `npm run test:ios` takes an iPhone for the screens' samples and `*.ios.test.tsx`.
const isIOS = process.env.TEST_SYSTEM === 'ios';
const preset = isIOS ? 'jest-expo/ios' : 'jest-expo/android';
const scripts = '\\.[jt]sx?$';
const babel = ['<rootDir>/test/transform.js', { fromPreset: require(`${preset}/jest-preset`).transform[scripts] }];

module.exports = {
  preset,
  rootDir: __dirname,
  testEnvironment: '<rootDir>/test/environment.js',
  roots: ['<rootDir>/src', '<rootDir>/platform', '<rootDir>/test', '<rootDir>/scripts'],
  // The first test of a screen also compiles it.
  testTimeout: 60_000,
  // A worker that has held the whole app takes longer than Jest's half second to give its memory back.
  workerGracefulExitTimeout: 3000,
  // Each file leaves a copy of the app in its worker, which would grow to several gigabytes.
  workerIdleMemoryLimit: '1GB',
  // A `routes.ts` stands for the test that opens each of its screens: see test/screens/setup.ts.
  testMatch: [
    '<rootDir>/src/{features,erp,shell}/**/routes.ts',
    ...(isIOS ? ['**/*.ios.test.{ts,tsx}'] : ['**/*.test.{ts,tsx}', '!**/*.ios.test.{ts,tsx}']),
  ],
  setupFilesAfterEnv: ['<rootDir>/test/setup.ts', '<rootDir>/test/screens/setup.ts'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@platform/(.*)$': '<rootDir>/platform/$1',
    '^@test/(.*)$': '<rootDir>/test/$1',
  },
  transform: { [scripts]: babel, '\\.mjs$': babel },
  transformIgnorePatterns: [`node_modules/(?!(.pnpm|${compiled.join('|')}))`],
};
