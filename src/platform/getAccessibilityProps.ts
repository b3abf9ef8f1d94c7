import type { AccessibilityValue } from 'react-native';

interface AccessibilityProps {
  accessibilityLabel: string;
  accessibilityValue?: AccessibilityValue;
}

/** For screen readers, a label alone would replace the text inside the element. */
export const getAccessibilityProps = (label: string, content: string): AccessibilityProps => ({
  accessibilityLabel: label,
  accessibilityValue: { text: content },
});
