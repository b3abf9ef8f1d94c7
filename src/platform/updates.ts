import { onAppStateChange } from './appState';

let isScheduled = false;

/** Calls `restart` when the user returns after at least `minimumPauseMs`. */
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
