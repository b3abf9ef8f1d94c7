import { openBrowserAsync } from 'expo-web-browser';

export interface InAppBrowserOptions {
  toolbarColor?: string;
  secondaryToolbarColor?: string;
  showTitle?: boolean;
  enableUrlBarHiding?: boolean;
  enableDefaultShare?: boolean;
}

/** Shows a page of the web above the application. In the browser build it is a new tab. */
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
