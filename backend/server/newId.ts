import { randomBytes } from 'node:crypto';

/** 24 hex digits, like all ids. */
export const newId = () => randomBytes(12).toString('hex');
