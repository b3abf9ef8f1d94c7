type Listener = (event: object) => void;

const listeners = new Set<Listener>();

/** Events of the product search in outside shops, for all open pages of the shop's website. */
export const outsideShopEvents = {
  publish(event: object) {
    for (const listener of listeners) listener(event);
  },
  /** Returns an unsubscribe function. */
  subscribe(listener: Listener) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};
