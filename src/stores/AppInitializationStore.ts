import { byReference, createStore, extendStore } from './createStore';

const state = createStore({
  /** True once start-up has ended, with a user or without one. */
  isInitialized: byReference(false),
});

export const AppInitializationStore = extendStore(state, {
  setInitialized: () => state.setIsInitialized(true),
});
