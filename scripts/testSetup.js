const mockStores = [];
jest.mock('../src/stores/createStore', () => {
  const { createStore, ...others } = jest.requireActual('../src/stores/createStore');
  return {
    ...others,
    createStore: (fields) => {
      const store = createStore(fields);
      mockStores.push({ store, fields });
      return store;
    },
  };
});

// Suppresses warnings about things that are fine here: screens pass functions as params, and mocked responses contain
// only the fields that a test needs.
jest.mock('../node_modules/@react-navigation/core/lib/module/checkSerializable', () => ({
  checkSerializable: () => ({ serializable: true }),
}));
jest.mock('fbjs/lib/warning', () => {
  const warn = jest.requireActual('fbjs/lib/warning');
  return (condition, text, ...values) =>
    warn(condition || /Payload did not contain a value/.test(text), text, ...values);
});

const mockCaches = [];
jest.mock('../src/stores/queryClient', () => {
  const actual = jest.requireActual('../src/stores/queryClient');
  mockCaches.push(actual.queryClient);
  return actual;
});

const clearCaches = () => {
  for (const cache of mockCaches) cache.clear();
};
// Stops the timers of the query cache, which would keep the process running.
afterAll(clearCaches);

// Tests run in random order, so stores, caches, device storage and unanswered dialogs are reset.
beforeEach(async () => {
  // Disables React's warnings about updates outside `act`, because responses can arrive at any time.
  globalThis.IS_REACT_ACT_ENVIRONMENT = false;
  clearCaches();
  jest.requireActual('mobx').runInAction(() => {
    for (const { store, fields } of mockStores)
      for (const [name, { initialValue }] of Object.entries(fields)) store[name] = initialValue;
    jest.requireActual('../src/platform/dialogQueue').dialogState.isOpen = false;
  });
  await require('@react-native-async-storage/async-storage').clear();
  require('expo-secure-store').clear();
});

jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  // On a busy machine, asynchronous updates can take longer than the library's default timeout.
  library.configure({ asyncUtilTimeout: 20_000 });
  /** Waits between failed checks, because each failure prints the whole screen, which is slow. */
  const waitFor = (query, options) => {
    let pauseEnd = 0;
    let failure;
    const queryWithPauses = () => {
      const start = performance.now();
      if (start < pauseEnd) throw failure;
      try {
        return query();
      } catch (error) {
        failure = error;
        const end = performance.now();
        pauseEnd = end + 4 * (end - start);
        throw error;
      }
    };
    return library.waitFor(queryWithPauses, options);
  };
  return Object.create(library, { waitFor: { value: waitFor, enumerable: true } });
});
