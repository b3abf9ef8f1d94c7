import { runInThisContext } from 'node:vm';

// What nobody answers in a test must not reach a shop that is open beside it.
process.env.EXPO_PUBLIC_LOCAL_ORIGIN = 'http://localhost:1';

// The device and the outside SDKs do not exist under Jest. Nothing else of the application is replaced in tests.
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
// The library's double of the sensor gives nothing that ends the listening.
jest.mock('./stepSensor', () => ({ stepSensor: null }));
// A busy machine is no slow service: only a clock that a test moves ends the application's short waits.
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
// Without a size a list would draw nothing. It has room for nine rows, unless a test says otherwise.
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

// The application's toolkit puts a fetch of its own in place, which needs a phone. Tests talk to the local backend
// through that of Node.js, which only its outer context still has.
for (const name of ['fetch', 'Headers', 'Request', 'Response', 'FormData', 'Blob', 'File']) {
  Object.defineProperty(globalThis, name, { value: runInThisContext(name), writable: true });
}
// React asks for the time at each component, and the toolkit's double keeps every one of these calls.
Object.defineProperty(globalThis, 'performance', {
  value: runInThisContext('performance'),
  configurable: true,
  writable: true,
});

// Relay and MobX look after what was drawn for minutes, and what is missing is asked for again after a pause. The process
// of a test waits for neither.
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
