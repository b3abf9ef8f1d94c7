/**
 * Waits until what has just been drawn is in sight. On a slow phone even sending a request takes its time, and a press is
 * answered first.
 */
export const afterNextFrame = () =>
  new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
