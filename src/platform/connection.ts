const listeners = new Set<() => void>();
let isOffline = false;

export function notifyReconnect() {
  isOffline = false;
  const pendingListeners = [...listeners];
  listeners.clear();
  for (const listener of pendingListeners) listener();
}

/**
 * Detects a reconnect from the result of each request, because React Native doesn't report whether the phone is online.
 */
export function setOnline(isOnline: boolean) {
  if (isOnline && isOffline) notifyReconnect();
  isOffline = !isOnline;
}

/** Calls `listener` once, at the next reconnect or when a failed image has loaded. Returns an unsubscribe function. */
export function onNextReconnect(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
