type Listener = (event: object) => void;

const listeners = new Set<Listener>();

/** What the sheet for products of an outside shop finds out, for the pages that wait for it. */
export const outsideShopEvents = {
  publish(event: object) {
    for (const listener of listeners) listener(event);
  },
  /** Returns the function that ends the subscription. */
  subscribe(listener: Listener) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};
