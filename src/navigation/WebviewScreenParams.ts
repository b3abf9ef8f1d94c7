/** Parameters of a screen or tab that shows a web page. Any other parameters are added to the page's URL. */
export interface WebviewScreenParams {
  /** A URL, or a path on the shop's website if `webviewPrefixType` says so. */
  url?: string;
  webviewPrefixType?: string;
  isFullScreen?: boolean;
  /** Shows the page while it is still loading. */
  isInitiallyLoadedForPMF?: boolean;
  /** Links to other hosts open outside the app. */
  enableHttpsRedirect?: boolean;
  /** Label of the user's journey while the page is open. */
  enteringComponent?: string;
  [more: string]: unknown;
}
