import { byReference, createStore, extendStore } from '../stores/createStore';

const state = createStore({ isVisible: byReference(true) });

/** Whether the bottom tab bar is visible. Hosted pages hide it when they need the whole screen. */
export const TabBarStore = extendStore(state, { setVisible: state.setIsVisible });
