import * as Haptics from 'expo-haptics';
import { Vibration } from 'react-native';

/** A length in milliseconds, or lengths that alternate between stillness and vibration. */
export const vibrate = (pattern: number | number[] = 100): void => Vibration.vibrate(pattern);

const { ImpactFeedbackStyle, NotificationFeedbackType } = Haptics;
const effects = new Map<string, () => Promise<void>>([
  ['selection', () => Haptics.selectionAsync()],
  ['impactLight', () => Haptics.impactAsync(ImpactFeedbackStyle.Light)],
  ['impactMedium', () => Haptics.impactAsync(ImpactFeedbackStyle.Medium)],
  ['impactHeavy', () => Haptics.impactAsync(ImpactFeedbackStyle.Heavy)],
  ['soft', () => Haptics.impactAsync(ImpactFeedbackStyle.Soft)],
  ['rigid', () => Haptics.impactAsync(ImpactFeedbackStyle.Rigid)],
  ['notificationSuccess', () => Haptics.notificationAsync(NotificationFeedbackType.Success)],
  ['notificationWarning', () => Haptics.notificationAsync(NotificationFeedbackType.Warning)],
  ['notificationError', () => Haptics.notificationAsync(NotificationFeedbackType.Error)],
]);

/** Plays the short effect of that name. Hosted pages name effects, too: an unknown one does nothing. */
export const playHaptic = (kind: string): void => {
  effects
    .get(kind)?.()
    .catch(() => {});
};
