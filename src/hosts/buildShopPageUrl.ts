import { AppConfig } from '../config/AppConfig';
import type { WebviewScreenParams } from '../navigation/WebviewScreenParams';

/** These are for the screen. The page learns of all others in its address. */
const screenOnlyParams = [
  'url',
  'webviewPrefixType',
  'isInitiallyLoaded',
  'isInitiallyLoadedForPMF',
  'enableHttpsRedirect',
  'screen',
];

/** The address of a page, with what the opener of its screen has said. */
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
