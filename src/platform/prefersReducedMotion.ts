import { AccessibilityInfo } from 'react-native';

let isStill = false;
const update = (isReduced: boolean) => {
  isStill = isReduced;
};
AccessibilityInfo.isReduceMotionEnabled().then(update, () => {
  // As if nobody had asked for it.
});
AccessibilityInfo.addEventListener('reduceMotionChanged', update);

/**
 * Whether the user has asked the device for less movement. Then nothing moves by itself or without end, and sheets
 * stand in their place at once.
 */
export const prefersReducedMotion = (): boolean => isStill;
