import { AccessibilityInfo } from 'react-native';

/** Makes screen readers read a text that appears by itself, such as a toast. */
export const announce = (text: string): void => AccessibilityInfo.announceForAccessibility(text);
