import type * as Android from './clearWebViewData';

/** Keeps `localStorage`, because some of the app's keys must stay. `clearUserData` deletes the other keys. */
export const clearWebViewData: typeof Android.clearWebViewData = async () => {
  for (const cookie of document.cookie.split('; ')) {
    // biome-ignore lint/suspicious/noDocumentCookie: some browsers lack `cookieStore`
    document.cookie = `${cookie.split('=')[0]}=; path=/; max-age=0`;
  }
  sessionStorage.clear();
  const databases = await indexedDB.databases();
  for (const { name } of databases) if (name) indexedDB.deleteDatabase(name);
};
