import { createHash } from 'node:crypto';

/** Returns an id in the format of `newId`, always the same one for the same text. */
export const stableId = (text: string) => createHash('md5').update(text).digest('hex').slice(0, 24);
