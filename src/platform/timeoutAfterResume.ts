import { onAppStateChange } from './appState';

/** Whatever the user has answered is there by then, also over a poor line. */
const timeoutMs = 8000;

/**
 * What the user answers in a window of the system or of another application. Whoever leaves that by the home key and comes
 * back by the icon of the shop finds it gone, and some never say so: then this gives nothing, some seconds after the return.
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
