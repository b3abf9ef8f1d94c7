import { Vibration } from 'react-native';

/** For this long, in milliseconds, or as the system does it. A browser that cannot does nothing. */
export const vibrate = (durationMs?: number): void => Vibration.vibrate(durationMs);

const tapMs: Record<string, number> = { impactMedium: 20, impactHeavy: 40, notificationError: 60 };

/** A tap that is felt, of the named kind. Kinds that nobody knows are light ones. */
export const haptic = (kind?: string): void => vibrate(tapMs[kind ?? ''] ?? 10);
