import { onAppStateChange } from './appState';

let isWaiting = false;

/**
 * Starts the downloaded bundle when the user comes back after at least this long, so that nobody sees the restart. An
 * earlier start of the application runs it as well.
 */
export function installUpdateAfterPause(minimumPauseMs: number, restart: () => unknown): void {
  if (isWaiting) return;
  isWaiting = true;
  let leftAt = Number.POSITIVE_INFINITY;
  onAppStateChange((state) => {
    if (state !== 'active') leftAt = Math.min(leftAt, Date.now());
    else if (Date.now() - leftAt >= minimumPauseMs) restart();
    else leftAt = Number.POSITIVE_INFINITY;
  });
}
