const listeners = new Set<() => void>();
let isOffline = false;

export function notifyReconnect() {
  isOffline = false;
  const pendingListeners = [...listeners];
  listeners.clear();
  for (const listener of pendingListeners) listener();
}

/** `net/send` calls this after each request, because React Native doesn't tell whether the phone is online. */
export function setOnline(isOnline: boolean) {
  if (isOnline && isOffline) notifyReconnect();
  isOffline = !isOnline;
}

/**
 * Calls `listener` once, at the next reconnect. A request that fails again after the reconnect has another cause, and
 * shouldn't be repeated at each reconnect. Returns an unsubscribe function.
 */
export function onNextReconnect(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
