/**
 * Resolves once the latest render is on the screen. Use it to defer work after a tap, because on a slow phone, even
 * sending a request would delay the visible feedback.
 */
export const afterNextFrame = () =>
  new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
