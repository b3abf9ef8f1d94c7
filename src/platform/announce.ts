import { AccessibilityInfo } from 'react-native';

/**
 * Has a screen reader say what appears by itself, such as a toast, a refused field or "nothing found". Whoever sees the
 * screen needs it written there as well.
 */
export const announce = (text: string): void => AccessibilityInfo.announceForAccessibility(text);
