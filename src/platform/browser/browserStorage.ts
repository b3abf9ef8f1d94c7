import { storageKeyPrefixOf } from './storageKeyPrefixOf';

const name = new URLSearchParams(window.location.search).get('as');
const prefix = storageKeyPrefixOf(name);

/** Browser only. `/?as=NAME` gives a window its own storage, so that several users can be signed in side by side. */
export const browserStorage = {
  getItem: (key: string) => localStorage.getItem(prefix + key),
  setItem: (key: string, text: string) => localStorage.setItem(prefix + key, text),
  removeItem: (key: string) => localStorage.removeItem(prefix + key),
  keys: () =>
    Object.keys(localStorage)
      .filter((key) => (name ? key.startsWith(prefix) : !key.startsWith('as ')))
      .map((key) => key.slice(prefix.length)),
};
