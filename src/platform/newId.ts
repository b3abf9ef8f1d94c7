import { getRandomValues } from 'expo-crypto';
import { toHex } from './toHex';

/** A new id made on the device, in the form of the backend's own: 24 hex digits. */
export const newId = (): string => toHex(getRandomValues(new Uint8Array(12)));
