type Listener = (event: object) => void;

const listeners = new Set<Listener>();

/** Passes events of the product search in outside shops to our own web pages. */
export const outsideShopEvents = {
  publish(event: object) {
    for (const listener of listeners) listener(event);
  },
  subscribe(listener: Listener) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};
