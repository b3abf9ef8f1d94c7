import { computed, reaction } from 'mobx';
import { useSyncExternalStore } from 'react';
import { appBridge } from './appBridge';

/** Another record after each change of a value. */
const record = computed(() => ({ ...appBridge }), { keepAlive: true });
const subscribe = (onChange: () => void) => reaction(() => record.get(), onChange);

/** What the newer farming page and the application share. The component is drawn anew when one of them changes it. */
export const useWebviewBridge = () => useSyncExternalStore(subscribe, () => record.get());
