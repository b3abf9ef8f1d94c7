import { AccessibilityInfo } from 'react-native';

let isStill = false;
const update = (isReduced: boolean) => {
  isStill = isReduced;
};
AccessibilityInfo.isReduceMotionEnabled().then(update, () => {
  // If the setting can't be read, animations stay on.
});
AccessibilityInfo.addEventListener('reduceMotionChanged', update);

export const prefersReducedMotion = (): boolean => isStill;
