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
  clearCaches();
  jest.requireActual('mobx').runInAction(() => {
    for (const { store, fields } of mockStores)
      for (const [name, { start }] of Object.entries(fields)) store[name] = start;
  });
  await require('@react-native-async-storage/async-storage').clear();
  require('expo-secure-store').clear();
});

// On a busy machine what a test waits for takes longer than the library expects.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 20_000 });
  return library;
});
