const listeners = new Set<() => void>();
let isDead = false;

export function tellLineIsBack() {
  isDead = false;
  const waiting = [...listeners];
  listeners.clear();
  for (const listener of waiting) listener();
}

/** Nothing tells a phone's scripts whether it has a line, but what becomes of each request does. */
export function noteLine(works: boolean) {
  if (works && isDead) tellLineIsBack();
  isDead = !works;
}

/**
 * Runs once: what still fails on a line that works has other reasons, and need not be tried at each hiccup. Returns the
 * function that ends the listening.
 */
export function onNextLineBack(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
