import type * as Android from './stepCounter';

/** A browser does not know who walks. */
export const stepCounter: typeof Android.stepCounter = undefined;

/** Somebody who tries things takes a step with the window event "step-count", whose `detail` is the new count. */
export const onStepCount: typeof Android.onStepCount = (listener) => {
  const onEvent = (event: Event) => listener({ count: (event as CustomEvent<number>).detail });
  window.addEventListener('step-count', onEvent);
  return { remove: () => window.removeEventListener('step-count', onEvent) };
};
