/** Replaces `import()` by `require`, because Jest can't run `import()` without an experimental option of Node.js. */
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

/** The app's code is compiled for Hermes, as on phones. Jest can't run test files in this form. */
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
