import { computed, reaction } from 'mobx';
import { useSyncExternalStore } from 'react';
import { appBridge } from './appBridge';

/** A new object for each change, as `useSyncExternalStore` requires. */
const record = computed(() => ({ ...appBridge }), { keepAlive: true });
const subscribe = (onChange: () => void) => reaction(() => record.get(), onChange);

/** Re-renders when a value of `appBridge` changes. */
export const useWebviewBridge = () => useSyncExternalStore(subscribe, () => record.get());
