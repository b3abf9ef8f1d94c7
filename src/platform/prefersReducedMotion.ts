import { AccessibilityInfo } from 'react-native';

let isStill = false;
const keep = (isReduced: boolean) => {
  isStill = isReduced;
};
AccessibilityInfo.isReduceMotionEnabled().then(keep, () => {
  // As if nobody had asked for it.
});
AccessibilityInfo.addEventListener('reduceMotionChanged', keep);

/**
 * Whether the user has asked the device for less movement. Then nothing moves by itself or without end, and sheets
 * stand in their place at once.
 */
export const prefersReducedMotion = (): boolean => isStill;
