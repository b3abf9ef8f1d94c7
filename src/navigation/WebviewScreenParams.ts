/** Parameters of a screen that shows a web page. `buildShopPageUrl` adds some of them to the page's URL. */
export interface WebviewScreenParams {
  /** A URL, or a path on the shop's website if `webviewPrefixType` is "shop". */
  url?: string;
  webviewPrefixType?: string;
  isFullScreen?: boolean;
  /** Whether the page is visible while it is still loading. */
  isInitiallyLoadedForPMF?: boolean;
  /** Whether links to other hosts open outside the app. */
  enableHttpsRedirect?: boolean;
  /** Decides about rewards for purchases from this page. */
  enteringComponent?: string;
  [more: string]: unknown;
}
