import type * as Android from './announce';

/** `ariaNotify` is missing in some browsers and in the DOM types. */
type SpeakingDocument = Document & { ariaNotify?: (text: string) => void };

/** After this time the text is removed, so that screen readers don't read an outdated message. */
const lifetimeMs = 3000;

export const announce: typeof Android.announce = (text) => {
  const page = document as SpeakingDocument;
  if (page.ariaNotify) return page.ariaNotify(text);
  const element = page.createElement('p');
  element.textContent = text;
  page.getElementById('spoken')?.append(element);
  setTimeout(() => element.remove(), lifetimeMs);
};
