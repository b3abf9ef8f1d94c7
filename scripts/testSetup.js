const { readFileSync } = require('node:fs');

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

// Tests run in any order: what one leaves in a store or on the device, the next must not find.
beforeEach(async () => {
  jest.requireActual('mobx').runInAction(() => {
    for (const { store, fields } of mockStores)
      for (const [name, { start }] of Object.entries(fields)) store[name] = start;
  });
  await require('@react-native-async-storage/async-storage').clear();
  require('expo-secure-store').clear();
});

// Only tests that use the library load it, which takes a while.
if (readFileSync(expect.getState().testPath, 'utf8').includes('@testing-library/react-native')) {
  require('@testing-library/react-native').configure({ asyncUtilTimeout: 20_000 });
}
