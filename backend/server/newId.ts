import { randomBytes } from 'node:crypto';

/** 24 hex digits, as all ids of the system. */
export const newId = () => randomBytes(12).toString('hex');
