const { spawnSync } = require('node:child_process');
const { existsSync } = require('node:fs');
const path = require('node:path');
const { getSentryExpoConfig } = require('@sentry/react-native/metro');

// Metro loads this file first, so the GraphQL documents are compiled before each build.
const compiler = require.resolve('relay-compiler/cli.js');
const { status } = spawnSync(process.execPath, [compiler], {
  cwd: __dirname,
  stdio: ['ignore', 'ignore', 'inherit'],
});
// Stops the build. The compiler has already printed the error.
if (status !== 0) process.exit(1);

// Adds a debug id to each bundle, so that the crash reporter finds the source map.
const config = getSentryExpoConfig(__dirname, {
  enableSourceContextInDevelopment: false,
  includeWebReplay: false,
  injectReleaseForWeb: false,
});

// Modules run when they are first used, so start-up doesn't run the code of unopened screens.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});
config.resolver.blockList = ['android', 'backend', 'dist', 'journeys'].map(
  (folder) => new RegExp(`^${path.join(__dirname, folder)}/.*`),
);

// Smaller entry files of these packages. The main files import everything, which would enlarge the first bundle.
const leanEntries = {
  '@shopify/flash-list': '@shopify/flash-list/src/FlashList',
  'react-relay': 'react-relay/hooks',
};
// In browsers, smaller files replace these package files, so that the first bundle stays small.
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
const packageFolder = path.join(__dirname, 'node_modules');
// An updated package may have moved a file. Without this check, its full version would get into the first bundle.
const missingFiles = Object.keys(browserParts).filter(
  (file) => !existsSync(path.join(packageFolder, file)),
);
if (missingFiles.length)
  throw new Error(
    `metro.config.js replaces files that no longer exist, so correct browserParts there: ${missingFiles.join(', ')}`,
  );
const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  const found = resolveRequest(context, leanEntries[name] ?? name, platform);
  const filePath =
    platform === 'web' &&
    found.filePath &&
    browserParts[path.relative(packageFolder, found.filePath)];
  return filePath ? { type: 'sourceFile', filePath } : found;
};

// The settings are compiled into the transformed files, so they are part of the cache key.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

module.exports = config;
