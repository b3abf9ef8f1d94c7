import { Vibration } from 'react-native';

/** Vibrates for `durationMs`, by default 400. Does nothing in browsers that can't vibrate. */
export const vibrate = (durationMs?: number): void => Vibration.vibrate(durationMs);

const tapMs: Record<string, number> = { impactMedium: 20, impactHeavy: 40, notificationError: 60 };

/** Gives haptic feedback of the named kind. Unknown kinds count as light. */
export const haptic = (kind?: string): void => vibrate(tapMs[kind ?? ''] ?? 10);
