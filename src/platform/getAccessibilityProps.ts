import type { AccessibilityValue } from 'react-native';

interface AccessibilityProps {
  accessibilityLabel: string;
  accessibilityValue?: AccessibilityValue;
}

/**
 * Makes screen readers read both the label and the content. A label alone would replace all text inside the element.
 */
export const getAccessibilityProps = (label: string, content: string): AccessibilityProps => ({
  accessibilityLabel: label,
  accessibilityValue: { text: content },
});
