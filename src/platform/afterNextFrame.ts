/** Resolves once the latest render is on the screen, so that work after a tap doesn't delay the visible feedback. */
export const afterNextFrame = () =>
  new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
