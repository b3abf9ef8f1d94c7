import { getRandomValues } from 'expo-crypto';
import { idOf } from './idOf';

/** A new id made on the device, in the form of the backend's own: 24 hex digits. */
export const newId = (): string => idOf(getRandomValues(new Uint8Array(12)));
