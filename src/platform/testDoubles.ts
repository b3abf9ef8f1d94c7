import { runInThisContext } from 'node:vm';

// An unreachable address, so that no test sends requests to a server that it hasn't started.
process.env.EXPO_PUBLIC_LOCAL_ORIGIN = 'http://localhost:1';

jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('expo-secure-store', () => {
  const values = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => values.get(key) ?? null,
    setItemAsync: async (key: string, text: string) => void values.set(key, text),
    deleteItemAsync: async (key: string) => void values.delete(key),
    clear: () => values.clear(),
  };
});
jest.mock('expo-crypto', () => ({
  getRandomValues: (bytes: Uint8Array) => jest.requireActual('node:crypto').randomFillSync(bytes),
}));
jest.mock('expo-contacts', () => ({}));
// Turns off the step sensor, because the mock of expo-sensors returns no subscription.
jest.mock('./stepSensor', () => ({ stepSensor: null }));
// Uses a longer default timeout, so that tests don't fail on a busy computer.
jest.mock('./safeTimeOut', () => {
  const { safeTimeOut } = jest.requireActual('./safeTimeOut');
  const briefTimeoutMs = 60_000;
  return {
    __esModule: true,
    briefTimeoutMs,
    safeTimeOut: (pending: Promise<unknown>, limitMs = briefTimeoutMs) =>
      safeTimeOut(pending, limitMs),
  };
});
// Shortens the delay before `sendChoice` tries again.
jest.mock('../stores/sync/choiceRetryDelayMs', () => ({ choiceRetryDelayMs: 50 }));
jest.mock('expo-splash-screen', () => ({ hide: () => {}, preventAutoHideAsync: async () => {} }));
jest.mock('@react-native-kakao/user', () => ({
  isKakaoTalkLoginAvailable: async () => true,
  logout: async () => {},
  unlink: async () => {},
}));
jest.mock('react-native-onesignal', () => ({
  OneSignal: {
    login: jest.fn(),
    logout: jest.fn(),
    Notifications: { getPermissionAsync: async () => true },
    User: { pushSubscription: { optIn: jest.fn(), optOut: jest.fn() } },
  },
}));
jest.mock('@react-native-firebase/analytics', () => ({
  getAnalytics: () => {},
  logEvent: async () => {},
  logScreenView: async () => {},
}));
jest.mock('@react-native-firebase/crashlytics', () => ({
  getCrashlytics: () => {},
  log: () => {},
}));
// Gives lists a size, because a list without a size renders nothing.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../ui/lists/createListLayoutMock').createListLayoutMock(900, 100),
);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('./advertisingId', () => ({ advertisingId: async () => 'id for ads' }));
jest.mock('@sentry/react-native', () => ({
  init: jest.fn(),
  wrap: (Root: unknown) => Root,
  setTag: jest.fn(),
  setUser: jest.fn(),
  withScope: (change: (scope: object) => void) => change({ setExtras: () => {} }),
  captureException: jest.fn(),
  captureMessage: jest.fn(),
  addBreadcrumb: jest.fn(),
}));

// Restores Node's own classes and `fetch`, because the `fetch` of the Jest preset works only on a phone.
for (const name of ['fetch', 'Headers', 'Request', 'Response', 'FormData', 'Blob', 'File']) {
  Object.defineProperty(globalThis, name, { value: runInThisContext(name), writable: true });
}
// Restores Node's `performance`, because the mock of the Jest preset stores every call.
Object.defineProperty(globalThis, 'performance', {
  value: runInThisContext('performance'),
  configurable: true,
  writable: true,
});

// Long timers must not keep the test process alive.
const startTimer = globalThis.setTimeout;
globalThis.setTimeout = ((callback: () => void, delay?: number, ...args: []) => {
  const timer = startTimer(callback, delay, ...args);
  if (delay && delay >= 5000) (timer as unknown as NodeJS.Timeout).unref();
  return timer;
}) as typeof setTimeout;
const startInterval = globalThis.setInterval;
globalThis.setInterval = ((callback: () => void, delay?: number, ...args: []) => {
  const timer = startInterval(callback, delay, ...args);
  (timer as unknown as NodeJS.Timeout).unref();
  return timer;
}) as typeof setInterval;
