import { computed, reaction } from 'mobx';
import { useSyncExternalStore } from 'react';
import { appBridge } from './appBridge';

/** Creates a new object whenever a value has changed. */
const record = computed(() => ({ ...appBridge }), { keepAlive: true });
const subscribe = (onChange: () => void) => reaction(() => record.get(), onChange);

/**
 * Returns the values and functions that the app shares with the page of `GrovioMainV2`. Re-renders when a value
 * changes.
 */
export const useWebviewBridge = () => useSyncExternalStore(subscribe, () => record.get());
