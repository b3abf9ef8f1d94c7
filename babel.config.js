/**
 * Replaces `import()` by `require` in tests, because Jest supports `import()` only with an experimental option of
 * Node.js.
 */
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
 * Compiles for Hermes, as on phones. This also makes the tests much faster. Test files are excluded, because the
 * transforms for Hermes hide from Jest whether a test takes a `done` callback.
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
