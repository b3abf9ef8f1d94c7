/*
 * Makes random ids of 24 hex digits from 12 bytes.
 */
import { randomBytes } from 'node:crypto';

export const newId = () => randomBytes(12).toString('hex');
