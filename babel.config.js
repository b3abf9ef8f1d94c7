/** Jest runs CommonJS and has no import(): a test loads a lazy screen with require. */
const importToRequire = ({ template }) => {
  const requireLater = template.expression('Promise.resolve().then(() => require(SOURCE))');
  return {
    visitor: {
      Import(path) {
        path.parentPath.replaceWith(requireLater({ SOURCE: path.parent.arguments[0] }));
      },
    },
  };
};

/**
 * Tests run what the phone's engine gets, which is also much quicker than what is written for any engine. Their own
 * files don't: the detours for that engine hide from Jest whether a test takes `done`.
 */
const asOnPhones = {
  exclude: /\.test\.tsx?$/,
  presets: [['babel-preset-expo', { unstable_transformProfile: 'hermes-stable' }]],
};

module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    plugins: ['relay', ...(isTest ? [importToRequire] : [])],
    overrides: isTest ? [asOnPhones] : [],
  };
};
