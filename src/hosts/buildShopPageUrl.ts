import { AppConfig } from '../config/AppConfig';
import type { WebviewScreenParams } from '../navigation/WebviewScreenParams';

/** These params aren't added to the page's URL. */
const screenOnlyParams = [
  'url',
  'webviewPrefixType',
  'isInitiallyLoaded',
  'isInitiallyLoadedForPMF',
  'enableHttpsRedirect',
  'screen',
];

export function buildShopPageUrl(params: WebviewScreenParams, withheldParams: string[]): string {
  const { url = '', webviewPrefixType } = params;
  const query = new URLSearchParams(
    Object.entries(params)
      .filter(
        ([name, value]) =>
          ![...screenOnlyParams, ...withheldParams].includes(name) && value !== undefined,
      )
      .map(([name, value]) => [name, String(value)]),
  ).toString();
  const base = webviewPrefixType === 'shop' ? AppConfig.shopUrl + url : url;
  return query ? `${base}${base.includes('?') ? '&' : '?'}${query}` : base;
}
