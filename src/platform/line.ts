const listeners = new Set<() => void>();
let isDead = false;

export function tellLineIsBack() {
  isDead = false;
  for (const listener of [...listeners]) listener();
}

/** Nothing tells a phone's scripts whether it has a line, but what becomes of each request does. */
export function noteLine(works: boolean) {
  if (works && isDead) tellLineIsBack();
  isDead = !works;
}

/** Returns the function that ends the listening. */
export function onLineBack(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
