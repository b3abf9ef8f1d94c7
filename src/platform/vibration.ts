import { Vibration } from 'react-native';

/** Vibrates for 400 ms by default. */
export const vibrate = (durationMs?: number): void => Vibration.vibrate(durationMs);

const tapMs: Record<string, number> = { impactMedium: 20, impactHeavy: 40, notificationError: 60 };

/** Vibrates for 10 ms if `kind` is unknown. */
export const haptic = (kind?: string): void => vibrate(tapMs[kind ?? ''] ?? 10);
