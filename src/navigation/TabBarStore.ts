import { byReference, createStore, extendStore } from '../stores/createStore';

const state = createStore({ isVisible: byReference(true) });

/** Hosted pages hide the bottom tab bar when they need the whole screen. */
export const TabBarStore = extendStore(state, { setVisible: state.setIsVisible });
