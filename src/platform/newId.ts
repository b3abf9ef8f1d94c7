import { getRandomValues } from 'expo-crypto';

/** A new id made on the device, in the form of the backend's own: 24 hex digits. */
export const newId = (): string =>
  Array.from(getRandomValues(new Uint8Array(12)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('');
