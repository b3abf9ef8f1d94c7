const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;
let lastTick = 0;

function tick() {
  lastTick = Date.now();
  for (const notify of [...listeners]) notify();
}

/**
 * One platform timer for all countdowns on the screen. They hear of a beat together, so the texts that changed are
 * drawn in one go. Nothing ticks while no countdown is shown.
 */
export const sharedClock = {
  subscribe(listener: () => void): () => void {
    listeners.add(listener);
    if (!timer) {
      lastTick = Date.now();
      timer = setInterval(tick, 100);
    }
    return () => {
      listeners.delete(listener);
      if (listeners.size) return;
      clearInterval(timer);
      timer = undefined;
    };
  },

  /** Stands still between two beats, so that everything drawn in between shows the same time. */
  now: () => (timer ? lastTick : Date.now()),
};
