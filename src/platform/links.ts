import * as Linking from 'expo-linking';
import { parseIntentUrl } from './parseIntentUrl';

/** The link that launched the application, or null. It is given once: a restart of the program must not find it again. */
export async function getInitialLink(): Promise<string | null> {
  const link = Linking.getLinkingURL();
  Linking.clearInitialURL();
  return link;
}

/** Hears of links that arrive while the application runs. */
export function onLink(listener: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => {
    Linking.clearInitialURL();
    listener(url);
  });
  return () => subscription.remove();
}

/**
 * Opens an address outside the application. Who lacks the application that it names gets the page that the address gives
 * in its place, by `openPage`, or else the store. Whether one is installed only trying tells: the system hides most.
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

/** Opens the application's page in the system's settings, where the user changes permissions. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();
