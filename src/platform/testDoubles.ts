import { runInThisContext } from 'node:vm';

// An unreachable address, so that no test sends requests to a server that is running on the same computer.
process.env.EXPO_PUBLIC_LOCAL_ORIGIN = 'http://localhost:1';

// Native modules and SDKs don't exist in Jest, so they are mocked.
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
// Replaces the whole module, because the mock of expo-sensors doesn't return a subscription.
jest.mock('./stepSensor', () => ({ stepSensor: null }));
// Longer default timeouts, because a busy computer would exceed the real ones.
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
// Without a size, a list would render nothing. By default, it has room for nine rows.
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

// Uses Node's own `fetch`, because the Jest preset's `fetch` works only on a phone.
for (const name of ['fetch', 'Headers', 'Request', 'Response', 'FormData', 'Blob', 'File']) {
  Object.defineProperty(globalThis, name, { value: runInThisContext(name), writable: true });
}
// Uses the real clock, because the Jest preset's mock would store every call.
Object.defineProperty(globalThis, 'performance', {
  value: runInThisContext('performance'),
  configurable: true,
  writable: true,
});

// Lets the test process end without waiting for long timers, such as those of Relay and MobX.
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
