import { getRandomValues } from 'expo-crypto';
import { toHex } from './toHex';

/** Creates an id in the format of the backend's ids: 24 hex digits. */
export const newId = (): string => toHex(getRandomValues(new Uint8Array(12)));
