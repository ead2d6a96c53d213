module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    // Jest runs modules as CommonJS, where a lazy screen's import() needs a require behind it.
    plugins: isTest ? ['dynamic-import-node'] : [],
  };
};
