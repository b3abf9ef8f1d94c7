/** Jest supports `import()` only with an experimental option of Node.js. */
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
 * Compiles for Hermes, as on phones. Test files are excluded, because Jest detects `done` callbacks by the parameter
 * count, which these transforms change.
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
