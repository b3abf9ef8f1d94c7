import type * as Android from './clearWebViewData';

/** A browser lets the application empty its own origin alone. What its pages store there lies among its own keys. */
export const clearWebViewData: typeof Android.clearWebViewData = async () => {
  for (const cookie of document.cookie.split('; ')) {
    // biome-ignore lint/suspicious/noDocumentCookie: the newer cookie store is not in every browser
    document.cookie = `${cookie.split('=')[0]}=; path=/; max-age=0`;
  }
  sessionStorage.clear();
  const databases = await indexedDB.databases();
  for (const { name } of databases) if (name) indexedDB.deleteDatabase(name);
};
