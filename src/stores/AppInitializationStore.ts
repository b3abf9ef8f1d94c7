import { byReference, createStore, extendStore } from './createStore';

const state = createStore({
  /** Start-up has finished, with or without a user. */
  isInitialized: byReference(false),
});

export const AppInitializationStore = extendStore(state, {
  setInitialized: () => state.setIsInitialized(true),
});
