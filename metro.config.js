const { spawnSync } = require('node:child_process');
const path = require('node:path');
const { getSentryExpoConfig } = require('@sentry/react-native/metro');

// Whatever bundles the application reads this file first, so no build can forget the queries or take old ones. Files that
// stay the same are not written again, since others may be reading them.
const compiler = require.resolve('relay-compiler/cli.js');
const { status } = spawnSync(process.execPath, [compiler], {
  cwd: __dirname,
  stdio: ['ignore', 'ignore', 'inherit'],
});
// It has said what is wrong. Expo's tools would say an error twice, among their own files.
if (status !== 0) process.exit(1);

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
config.resolver.blockList = ['android', 'backend', 'dist', 'journeys'].map(
  (folder) => new RegExp(`^${path.join(__dirname, folder)}/.*`),
);

// The main files of these packages name everything they have, and the start would carry it.
const leanEntries = {
  '@shopify/flash-list': '@shopify/flash-list/src/FlashList',
  'react-relay': 'react-relay/hooks',
};
// In the browser the start would also carry what the navigation draws where the shop has nothing of its own: lists,
// headers, a bar at the bottom, colours mixed for them, and screens that only phones have.
const inBrowser = (file) => path.join(__dirname, 'src/platform/browser', file);
const browserParts = {
  'react-native-web/dist/vendor/react-native/Animated/components/AnimatedFlatList.js': inBrowser(
    'AnimatedFlatListStub.tsx',
  ),
  'react-native-web/dist/vendor/react-native/Animated/components/AnimatedSectionList.js': inBrowser(
    'AnimatedFlatListStub.tsx',
  ),
  '@react-navigation/bottom-tabs/lib/module/views/BottomTabBar.js': inBrowser('navigationStubs.ts'),
  '@react-navigation/elements/lib/module/Badge.js': inBrowser('navigationStubs.ts'),
  '@react-navigation/elements/lib/module/Button.js': inBrowser('navigationStubs.ts'),
  '@react-navigation/elements/lib/module/Header/Header.js': inBrowser('navigationStubs.ts'),
  '@react-navigation/elements/lib/module/Header/HeaderBackButton.js':
    inBrowser('navigationStubs.ts'),
  'color/index.js': inBrowser('navigationStubs.ts'),
  'react-native-screens/lib/module/index.js': inBrowser('navigationStubs.ts'),
};
const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  const found = resolveRequest(context, leanEntries[name] ?? name, platform);
  const filePath =
    platform === 'web' &&
    found.filePath &&
    browserParts[path.relative(path.join(__dirname, 'node_modules'), found.filePath)];
  return filePath ? { type: 'sourceFile', filePath } : found;
};

// Settings are written into the transformed files, so files transformed with other settings are of no use.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

module.exports = config;
