/** With this a screen or a tab shows a page of the web. What it does not list goes to the page, in its address. */
export interface WebviewScreenParams {
  /** The page's address, or a path of the shop site if the prefix says so. */
  url?: string;
  webviewPrefixType?: string;
  isFullScreen?: boolean;
  /** The page is there at once and needs no cover. */
  isInitiallyLoadedForPMF?: boolean;
  /** Links to other hosts open outside the application. */
  enableHttpsRedirect?: boolean;
  /** The journey on which the user is while the page is open. */
  enteringComponent?: string;
  [more: string]: unknown;
}
