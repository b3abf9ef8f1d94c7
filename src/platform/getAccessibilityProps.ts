import type { AccessibilityValue } from 'react-native';

interface AccessibilityProps {
  accessibilityLabel: string;
  accessibilityValue?: AccessibilityValue;
}

/**
 * For an element whose label doesn't include its content. A label replaces all text inside the element, so the content
 * becomes the value: screen readers speak both.
 */
export const getAccessibilityProps = (label: string, content: string): AccessibilityProps => ({
  accessibilityLabel: label,
  accessibilityValue: { text: content },
});
