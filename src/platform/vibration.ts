import { Vibration } from 'react-native';

/** In milliseconds, by default as long as the system chooses. Browsers that can't vibrate do nothing. */
export const vibrate = (durationMs?: number): void => Vibration.vibrate(durationMs);

const tapMs: Record<string, number> = { impactMedium: 20, impactHeavy: 40, notificationError: 60 };

/** Haptic feedback of the named kind. Unknown kinds count as light. */
export const haptic = (kind?: string): void => vibrate(tapMs[kind ?? ''] ?? 10);
