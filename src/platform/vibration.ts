import { Vibration } from 'react-native';

/** For this long, in milliseconds, or as the system does it. A browser that cannot does nothing. */
export const vibrate = (durationMs?: number): void => Vibration.vibrate(durationMs);
