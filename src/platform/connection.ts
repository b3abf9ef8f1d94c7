const listeners = new Set<() => void>();
let isOffline = false;

export function notifyReconnect() {
  isOffline = false;
  const pendingListeners = [...listeners];
  listeners.clear();
  for (const listener of pendingListeners) listener();
}

/** Nothing tells a phone's scripts whether it has a line, but what becomes of each request does. */
export function setOnline(isOnline: boolean) {
  if (isOnline && isOffline) notifyReconnect();
  isOffline = !isOnline;
}

/**
 * Runs once: what still fails on a line that works has other reasons, and need not be tried at each hiccup. Returns the
 * function that ends the listening.
 */
export function onNextReconnect(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
