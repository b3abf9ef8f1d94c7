import type * as Android from './getAccessibilityProps';

/** Browsers support values only for sliders and the like, so the content becomes part of the label. */
export const getAccessibilityProps: typeof Android.getAccessibilityProps = (label, content) => ({
  accessibilityLabel: `${label} ${content}`,
});
