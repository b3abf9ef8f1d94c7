const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;
let lastTick = 0;

function tick() {
  lastTick = Date.now();
  for (const notify of [...listeners]) notify();
}

/** One timer for several countdowns, so that their texts render at the same time. */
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

  /** Constant between two ticks, so that everything rendered in between shows the same time. */
  now: () => (timer ? lastTick : Date.now()),
};
