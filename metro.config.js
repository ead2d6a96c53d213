const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { withChunkTable } = require('./scripts/lib/chunkTable');
const { joinSignedIn } = require('./scripts/lib/joinSignedIn');

// Gradle and Xcode make a store build's bundle without our scripts: the settings are read, and checked, here too.
require('tsx/cjs/api').require('./scripts/lib/settings.ts', __filename);

const config = getDefaultConfig(__dirname);

// ECharts breaks in a browser with the file that Metro picks for tslib.
const tslib = path.join(path.dirname(require.resolve('tslib/package.json')), 'tslib.es6.js');
const replaced = new Map([
  ['tslib', tslib],
  // As react-native-web asks for it.
  ['../../vendor/react-native/Animated/Animated', path.join(__dirname, 'scripts/lib/animated.web.js')],
]);
config.resolver.resolveRequest = (context, name, platform) => {
  const filePath = replaced.get(name);
  return filePath ? { type: 'sourceFile', filePath } : context.resolveRequest(context, name, platform);
};

// A module runs when its first importer needs it, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});

// Only an export gives its files back one by one.
const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = async (...graph) => {
  const bundle = await serialize(...graph);
  const files = bundle.artifacts ?? [];
  // A source map fits its file only as the bundler has made it.
  const home = files.some(({ type }) => type === 'map') ? undefined : joinSignedIn(files);
  for (const file of files) {
    if (file.type === 'js') file.source = withChunkTable(file.source);
  }
  // The browser then compiles the home on another thread, while the app is being set up.
  if (home) home.source = `//# allFunctionsCalledOnLoad\n${home.source}`;
  return bundle;
};

// The settings are written into the bundle, so what was compiled with other ones must not be used again.
config.cacheVersion += process.env.EXPO_PUBLIC_SETTINGS ?? '';

module.exports = config;
