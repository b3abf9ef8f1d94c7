module.exports = {
  preset: 'jest-expo/android',
  testMatch: ['<rootDir>/{src,backend}/**/*.test.{ts,tsx}'],
  modulePathIgnorePatterns: ['<rootDir>/(android|dist)/'],
  // The first test of a file also loads lazily imported modules, which takes long on a busy machine.
  testTimeout: 60_000,
  setupFilesAfterEnv: ['<rootDir>/scripts/testSetup.js'],
  clearMocks: true,
  setupFiles: ['<rootDir>/src/platform/testDoubles.ts'],
  // These packages ship source code that Node.js can't run without compiling it.
  transformIgnorePatterns: [
    'node_modules/(?!(?:.*/)?(?:(?:jest-)?react-native|@react-native(?:-community)?|@react-native-.*|react-native-.*|expo(?:nent)?|expo-.*|@expo(?:nent)?/.*|@react-navigation/.*|@sentry/.*|@shopify/.*|mobx.*|react-relay|relay-runtime|@noble/.*|@tanstack/.*)/)',
  ],
};
