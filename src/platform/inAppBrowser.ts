import { openBrowserAsync } from 'expo-web-browser';

export interface InAppBrowserOptions {
  toolbarColor?: string;
  secondaryToolbarColor?: string;
  showTitle?: boolean;
  enableUrlBarHiding?: boolean;
  enableDefaultShare?: boolean;
}

/** Shows a web page on top of the app. In the browser build, opens the page in a new window. */
export async function openInAppBrowser(
  url: string,
  { enableUrlBarHiding, enableDefaultShare, ...options }: InAppBrowserOptions = {},
): Promise<void> {
  await openBrowserAsync(url, {
    ...options,
    enableBarCollapsing: enableUrlBarHiding,
    enableDefaultShareMenuItem: enableDefaultShare,
  });
}
