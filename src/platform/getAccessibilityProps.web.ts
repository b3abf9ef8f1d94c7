import type * as Android from './getAccessibilityProps';

/** Adds `content` to the label, because browsers ignore accessibility values on most elements. */
export const getAccessibilityProps: typeof Android.getAccessibilityProps = (label, content) => ({
  accessibilityLabel: `${label} ${content}`,
});
