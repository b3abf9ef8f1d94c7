import { byReference, createStore, extendStore } from './createStore';

const state = createStore({
  /** Whether start-up has finished. Also `true` if the user could not be loaded. */
  isInitialized: byReference(false),
});

export const AppInitializationStore = extendStore(state, {
  setInitialized: () => state.setIsInitialized(true),
});
