import { requireOptionalNativeModule } from 'expo';

type Listener = (event: { count: number }) => void;

interface Pedometer {
  addListener(
    event: 'Exponent.pedometerUpdate',
    listener: (event: { steps: number }) => void,
  ): { remove: () => void };
}

const pedometer = requireOptionalNativeModule<Pedometer>('ExponentPedometer');
const listeners = new Set<Listener>();
let watch: { remove: () => void } | undefined;

/** The phone's own sensor counts from `start` on, as long as the application is open. */
export const stepSensor = pedometer && {
  /** Once the user has allowed it: a sensor that was asked before stays silent. */
  start() {
    watch ??= pedometer.addListener('Exponent.pedometerUpdate', ({ steps: count }) => {
      for (const listener of listeners) listener({ count });
    });
  },
  stop() {
    watch?.remove();
    watch = undefined;
  },
  addListener(listener: Listener) {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  },
};
