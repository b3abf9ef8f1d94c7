/**
 * Parameters of a screen or tab that shows a web page. `buildShopPageUrl` decides which of them are added to the page's
 * URL.
 */
export interface WebviewScreenParams {
  /** A URL, or a path on the shop's website if `webviewPrefixType` is "shop". */
  url?: string;
  webviewPrefixType?: string;
  isFullScreen?: boolean;
  /** Whether the page is visible while it is still loading. */
  isInitiallyLoadedForPMF?: boolean;
  /** Whether links to other hosts open outside the app. */
  enableHttpsRedirect?: boolean;
  /** Set as `ItemStore.journeyBlock` while the page is open, so that purchases earn the right reward. */
  enteringComponent?: string;
  [more: string]: unknown;
}
