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

module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    plugins: ['relay', ...(isTest ? [importToRequire] : [])],
  };
};
