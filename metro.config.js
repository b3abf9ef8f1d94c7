const path = require('node:path');
const { getSentryExpoConfig } = require('@sentry/react-native/metro');

// Marks each bundle, so that the crash reporter finds the source map that belongs to it.
const config = getSentryExpoConfig(__dirname, {
  enableSourceContextInDevelopment: false,
  includeWebReplay: false,
  injectReleaseForWeb: false,
});

// A module runs when it is first used, so start-up does not pay for screens nobody has opened.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});
config.resolver.blockList = ['dist', 'backend', 'journeys'].map(
  (folder) => new RegExp(`^${path.join(__dirname, folder)}/.*`),
);

// The main files of these packages name everything they have, and the start would carry it.
const leanEntries = {
  '@shopify/flash-list': '@shopify/flash-list/src/FlashList',
  'react-relay': 'react-relay/hooks',
};
// In the browser the start also would carry three kinds of list, because a package draws tabs with an animated one.
const leanParts = {
  './components/AnimatedFlatList': path.join(__dirname, 'src/platform/browser/AnimatedRow.tsx'),
  './components/AnimatedSectionList': path.join(__dirname, 'src/platform/browser/AnimatedRow.tsx'),
};
const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) =>
  resolveRequest(
    context,
    leanEntries[name] ?? ((platform === 'web' && leanParts[name]) || name),
    platform,
  );

// Settings are written into the transformed files, so files transformed with other settings are of no use.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

module.exports = config;
