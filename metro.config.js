const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A module runs when it is first used, so start-up does not pay for screens nobody has opened.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});
config.resolver.blockList = ['dist', 'backend', 'journeys'].map(
  (folder) => new RegExp(`^${path.join(__dirname, folder)}/.*`),
);

module.exports = config;
