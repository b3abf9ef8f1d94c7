import type * as Android from './getAccessibilityProps';

/** Browsers ignore accessibility values on most elements, so the label contains the content. */
export const getAccessibilityProps: typeof Android.getAccessibilityProps = (label, content) => ({
  accessibilityLabel: `${label} ${content}`,
});
