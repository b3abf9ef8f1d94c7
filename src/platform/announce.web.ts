import type * as Android from './announce';

/** Few browsers know it yet, and neither do the toolkit's types. In the others nothing is said. */
type SpeakingDocument = Document & { ariaNotify?: (text: string) => void };

export const announce: typeof Android.announce = (text) =>
  (document as SpeakingDocument).ariaNotify?.(text);
