import * as Linking from 'expo-linking';
import { parseIntentUrl } from './parseIntentUrl';

/** Returns the link that launched the app. Clears the link, so that a restart doesn't open the link again. */
export async function takeInitialLink(): Promise<string | null> {
  const link = Linking.getLinkingURL();
  Linking.clearInitialURL();
  return link;
}

/** Listens for links that arrive while the app is running. Returns an unsubscribe function. */
export function onLink(listener: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => {
    Linking.clearInitialURL();
    listener(url);
  });
  return () => subscription.remove();
}

/**
 * Opens a URL in another app. If the app isn't installed, opens the URL's fallback page or the app's page in the store.
 */
export async function openOutside(
  url: string,
  openPage: (page: string) => unknown = Linking.openURL,
): Promise<void> {
  const { application, page, store } = parseIntentUrl(url);
  try {
    await Linking.openURL(application);
  } catch (error) {
    if (page) await openPage(page);
    else if (store) await Linking.openURL(store);
    else throw error;
  }
}

export const openAppSettings = (): Promise<void> => Linking.openSettings();
