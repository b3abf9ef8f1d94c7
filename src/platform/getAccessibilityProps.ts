import type { AccessibilityValue } from 'react-native';

interface AccessibilityProps {
  accessibilityLabel: string;
  accessibilityValue?: AccessibilityValue;
}

/**
 * For a thing whose label does not say what is in it. A label silences all text inside it, so the content goes along as
 * its value: a screen reader says both.
 */
export const getAccessibilityProps = (label: string, content: string): AccessibilityProps => ({
  accessibilityLabel: label,
  accessibilityValue: { text: content },
});
