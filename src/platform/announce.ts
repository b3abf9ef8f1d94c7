import { AccessibilityInfo } from 'react-native';

/**
 * Makes screen readers speak a text that appears by itself, such as a toast, a field error or "nothing found". The text
 * also has to be visible on the screen.
 */
export const announce = (text: string): void => AccessibilityInfo.announceForAccessibility(text);
