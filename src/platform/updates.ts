import { onAppStateChange } from './appState';

let isScheduled = false;

/**
 * Calls `restart` whenever the user comes back after at least this long, so that nobody sees the downloaded bundle start.
 * An earlier start of the application runs it as well.
 */
export function installUpdateOnResume(minimumPauseMs: number, restart: () => unknown): void {
  if (isScheduled) return;
  isScheduled = true;
  let leftAt = Number.POSITIVE_INFINITY;
  onAppStateChange((state) => {
    if (state !== 'active') {
      leftAt = Math.min(leftAt, Date.now());
      return;
    }
    const pauseMs = Date.now() - leftAt;
    leftAt = Number.POSITIVE_INFINITY;
    if (pauseMs >= minimumPauseMs) restart();
  });
}
