/** `buildShopPageUrl` adds some of these parameters to the page's URL. */
export interface WebviewScreenParams {
  /** A URL, or a path on the shop's website if `webviewPrefixType` is "shop". */
  url?: string;
  webviewPrefixType?: string;
  isFullScreen?: boolean;
  /** Whether the page is visible while it is still loading. */
  isInitiallyLoadedForPMF?: boolean;
  /** Whether links to other hosts open outside the app. */
  enableHttpsRedirect?: boolean;
  /** Copied to `ItemStore.journeyBlock`, which decides about rewards for purchases from this page. */
  enteringComponent?: string;
  [more: string]: unknown;
}
