import { AccessibilityInfo } from 'react-native';

let isStill = false;
const update = (isReduced: boolean) => {
  isStill = isReduced;
};
AccessibilityInfo.isReduceMotionEnabled().then(update, () => {
  // If the setting can't be read, animations stay on.
});
AccessibilityInfo.addEventListener('reduceMotionChanged', update);

/**
 * Whether the user has turned on reduced motion in the device's settings. Then nothing moves by itself or endlessly,
 * and sheets open without animation.
 */
export const prefersReducedMotion = (): boolean => isStill;
