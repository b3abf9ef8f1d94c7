import { onAppStateChange } from './appState';

/** Long enough for the result to arrive after the user's return, even on a slow connection. */
const timeoutMs = 8000;

/**
 * Waits for a request that the user answers in a system dialog or in another app. Some of these requests never settle.
 * So this resolves to undefined if there is no result some seconds after the user has returned.
 */
export function timeoutAfterResume<Result>(request: Promise<Result>): Promise<Result | undefined> {
  let stop = () => {};
  const timeout = new Promise<undefined>((resolve) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stopListening = onAppStateChange((state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(resolve, timeoutMs);
    });
    stop = () => {
      clearTimeout(timer);
      stopListening();
    };
  });
  return Promise.race([request, timeout]).finally(() => stop());
}
