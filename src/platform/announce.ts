import { AccessibilityInfo } from 'react-native';

/**
 * Makes screen readers read a text that appears by itself, such as a toast or a field error. The text also has to be
 * visible on the screen.
 */
export const announce = (text: string): void => AccessibilityInfo.announceForAccessibility(text);
