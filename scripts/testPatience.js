// A machine that is busy with something else now and then makes a test late.
if (process.env.CI) jest.retryTimes(1);

// Only tests that draw something load the library, which takes a while.
if (expect.getState().testPath.endsWith('.tsx')) {
  require('@testing-library/react-native').configure({ asyncUtilTimeout: 10_000 });
}
