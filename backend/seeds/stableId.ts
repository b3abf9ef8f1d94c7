import { createHash } from 'node:crypto';

/** An id in the format of `newId` that is the same for the same text after each reset. */
export const stableId = (text: string) => createHash('md5').update(text).digest('hex').slice(0, 24);
