/**
 * Resolves once the latest render is on the screen. Use it after a tap, so that other work doesn't delay the visible
 * feedback.
 */
export const afterNextFrame = () =>
  new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
