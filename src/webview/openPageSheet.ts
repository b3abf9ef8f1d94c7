import { openGlobalBottomSheet } from './openGlobalBottomSheet';

/** With this user agent, other companies' shops show their mobile pages. */
const outsideShopUserAgent =
  'Mozilla/5.0 (Linux; Android 13; SM-G991B) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/112.0.0.0 Mobile Safari/537.36';

interface PageSheet {
  url: string;
  isFrom?: string;
  bottomSheetHeight?: number;
  injectedJavaScript?: string;
  userAgent?: string;
}

/** Opens a web page in a sheet. `isFrom` determines the layout of the sheet. */
export const openPageSheet = ({
  url,
  isFrom,
  bottomSheetHeight,
  injectedJavaScript,
  userAgent,
}: PageSheet) =>
  openGlobalBottomSheet({
    url,
    isFrom: isFrom || 'mainScreen',
    bottomSheetHeight: bottomSheetHeight || 0,
    injectedJavaScript,
    userAgent: userAgent || outsideShopUserAgent,
  });

interface CartFlow {
  urls?: string[];
  titles?: { title: string; platform?: string }[];
  tutorial?: unknown[];
  cartInfo?: object;
}

export const openOutsideShopCartFlow = ({ urls = [], titles = [], tutorial, cartInfo }: CartFlow) =>
  openGlobalBottomSheet({
    url: urls[0] ?? '',
    isFrom: 'cartBottomSheet',
    urls,
    titleArray: titles,
    tutorial: tutorial ?? [],
    cartInfo: cartInfo ?? {},
    userAgent: outsideShopUserAgent,
  });

interface OutsideShopSearch {
  url: string;
  /** Reads the product's data from the shop's page. */
  script?: string | null;
  userAgent?: string;
}

/** Lets the user select a product in another company's shop. */
export const openOutsideShopSearch = ({ url, script, userAgent }: OutsideShopSearch) =>
  openGlobalBottomSheet({
    url,
    injectedJavaScript: script ?? undefined,
    userAgent: userAgent || outsideShopUserAgent,
    mode: 'naverSearch',
  });
