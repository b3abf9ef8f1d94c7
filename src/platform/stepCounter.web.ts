import type * as Android from './stepCounter';

/** Browsers can't count steps. */
export const stepCounter: typeof Android.stepCounter = undefined;

/** The window event "step-count" simulates steps, with the new count as `detail`. */
export const onStepCount: typeof Android.onStepCount = (listener) => {
  const onEvent = (event: Event) => listener({ count: (event as CustomEvent<number>).detail });
  window.addEventListener('step-count', onEvent);
  return { remove: () => window.removeEventListener('step-count', onEvent) };
};
