import { AccessibilityInfo } from 'react-native';

/** Makes screen readers read a text, such as a toast. */
export const announce = (text: string): void => AccessibilityInfo.announceForAccessibility(text);
