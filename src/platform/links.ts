import * as Linking from 'expo-linking';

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

/** Opens an address outside the application. */
export async function openOutside(address: string): Promise<void> {
  await Linking.openURL(address);
}

/** Opens the application's page in the system's settings, where the user changes permissions. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();
