import { onAppStateChange } from './appState';

const timeoutMs = 8000;

/**
 * Waits for a result from a system dialog or another app. Resolves to `undefined` if none arrives soon after the user's
 * return.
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
