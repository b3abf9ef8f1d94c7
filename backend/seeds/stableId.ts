import { createHash } from 'node:crypto';

/** The same text always gets the same id. */
export const stableId = (text: string) => createHash('md5').update(text).digest('hex').slice(0, 24);
