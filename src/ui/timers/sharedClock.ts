function createClock(tickMs: number) {
  const listeners = new Set<() => void>();
  let timer: ReturnType<typeof setInterval> | undefined;
  let lastTick = 0;

  function tick() {
    lastTick = Date.now();
    for (const notify of [...listeners]) notify();
  }

  return {
    subscribe(listener: () => void): () => void {
      listeners.add(listener);
      if (!timer) {
        lastTick = Date.now();
        timer = setInterval(tick, tickMs);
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
}

/** One timer for several countdowns, so that their texts render at the same time. */
export const sharedClock = createClock(100);

/** One timer for everything that changes at the full hour. Wakes the phone less often than `sharedClock`. */
export const hourClock = createClock(1000);
