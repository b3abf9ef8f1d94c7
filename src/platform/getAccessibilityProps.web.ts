import type * as Android from './getAccessibilityProps';

/** In a browser only sliders and their like have a value. */
export const getAccessibilityProps: typeof Android.getAccessibilityProps = (label, content) => ({
  accessibilityLabel: `${label} ${content}`,
});
