import type * as Android from './announce';

/** Some browsers don't know it yet, and neither do the toolkit's types. */
type SpeakingDocument = Document & { ariaNotify?: (text: string) => void };

/** Longer than a screen reader needs to notice it. Whoever reads the page later finds nothing stale. */
const lifetimeMs = 3000;

export const announce: typeof Android.announce = (text) => {
  const page = document as SpeakingDocument;
  if (page.ariaNotify) return page.ariaNotify(text);
  const element = page.createElement('p');
  element.textContent = text;
  page.getElementById('spoken')?.append(element);
  setTimeout(() => element.remove(), lifetimeMs);
};
