import type { AccessibilityValue } from 'react-native';

interface AccessibilityProps {
  accessibilityLabel: string;
  accessibilityValue?: AccessibilityValue;
}

/**
 * Returns the element's content as its value, so that screen readers speak both label and content. A label alone would
 * replace all text inside the element.
 */
export const getAccessibilityProps = (label: string, content: string): AccessibilityProps => ({
  accessibilityLabel: label,
  accessibilityValue: { text: content },
});
