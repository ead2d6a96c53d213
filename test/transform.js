/**
 * Babel, with one cache for both systems: outside of a release it treats them alike, but for writing the system's name
 * in the place of `process.env.EXPO_OS`.
 */
exports.createTransformer = ({ fromPreset: [babelJest, options] }) => {
  const { createTransformer } = require(babelJest);
  const own = createTransformer(options);
  const common = createTransformer({ ...options, caller: { ...options.caller, platform: 'android' } });
  const babelFor = (source) => (source.includes('EXPO_OS') ? own : common);
  return {
    canInstrument: true,
    getCacheKey: (source, file, how) => babelFor(source).getCacheKey(source, file, { ...how, configString: '' }),
    process: (source, file, how) => babelFor(source).process(source, file, how),
  };
};
