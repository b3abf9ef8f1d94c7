import { runInThisContext } from 'node:vm';

// The device and the outside SDKs do not exist under Jest. Nothing else of the application is replaced in tests.
jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@sentry/react-native', () => ({
  withScope: (change: (scope: object) => void) => change({ setExtras: () => {} }),
  captureException: jest.fn(),
}));

// The application's toolkit puts a fetch of its own in place, which needs a phone. Tests talk to the local backend
// through that of Node.js, which only its outer context still has.
for (const name of ['fetch', 'Headers', 'Request', 'Response', 'FormData', 'Blob', 'File']) {
  Object.defineProperty(globalThis, name, { value: runInThisContext(name), writable: true });
}
