type Listener = (event: object) => void;

const listeners = new Set<Listener>();

/** Events that are sent to our own web pages while the user selects a product in another company's shop. */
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
