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

// What is no mistake here would drown what is one. Screens hand functions to each other, and an answer that a test makes up
// has only what the test is about.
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
// Its clocks would keep the process awake.
afterAll(clearCaches);

// Tests run in any order: what one leaves in a store, a cache or on the device, the next must not find.
beforeEach(async () => {
  // The backend answers when it likes, as it does on a phone: React need not warn of what is drawn then.
  globalThis.IS_REACT_ACT_ENVIRONMENT = false;
  clearCaches();
  jest.requireActual('mobx').runInAction(() => {
    for (const { store, fields } of mockStores)
      for (const [name, { initialValue }] of Object.entries(fields)) store[name] = initialValue;
  });
  await require('@react-native-async-storage/async-storage').clear();
  require('expo-secure-store').clear();
});

jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  // On a busy machine what a test waits for takes longer than the library expects.
  library.configure({ asyncUtilTimeout: 20_000 });
  /**
   * A look that finds nothing describes the whole screen, which can take longer than the time until the next one. Without
   * these pauses the application would never get to change what is looked at.
   */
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
