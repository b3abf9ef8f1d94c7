import { byReference, createStore, extendStore } from '../stores/createStore';

const state = createStore({ isVisible: byReference(true) });

/** Whether the bottom tab bar can be seen. Hosted pages hide it while they need the whole screen. */
export const TabBarStore = extendStore(state, { setVisible: state.setIsVisible });
