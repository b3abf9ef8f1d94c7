import type * as Android from './spoken';

/** In a browser only sliders and their like have a value. */
export const spoken: typeof Android.spoken = (label, content) => ({
  accessibilityLabel: `${label} ${content}`,
});
