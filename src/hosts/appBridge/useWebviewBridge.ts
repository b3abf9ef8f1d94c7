import { computed, reaction } from 'mobx';
import { useSyncExternalStore } from 'react';
import { appBridge } from './appBridge';

/** A new object after each change of a value. */
const record = computed(() => ({ ...appBridge }), { keepAlive: true });
const subscribe = (onChange: () => void) => reaction(() => record.get(), onChange);

/** Returns what the app shares with the newer farming page. Re-renders when a value changes. */
export const useWebviewBridge = () => useSyncExternalStore(subscribe, () => record.get());
