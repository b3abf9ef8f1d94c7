/*
 * Holds one shared flag, false at first, that must be true before an update may restart the app or
 * offer to.
 */
import { byReference, createStore } from '../stores/createStore';

export const TabsFocusStore = createStore({ areTabsFocused: byReference(false) });
