import { entryPointOf } from '../navigation/entryPoint';
import type { ParamsOf } from '../navigation/RouteParams';

/**
 * Names the place from which the user opened the search. The backend and the product page look for parts of these
 * strings.
 */
export interface SearchAttribution {
  /** For searches, and for products opened from the results. */
  resultIsFrom: string;
  /** For products opened from the recently viewed products. */
  visitedIsFrom: string;
  /** For products opened from the "buy again" list. */
  repurchaseEnteringComponent: string;
}

const attributionOf = (name: string): SearchAttribution => ({
  resultIsFrom: `${name}_Search_SearchResult`,
  visitedIsFrom: `${name}_Search_visitedItems`,
  repurchaseEnteringComponent: `${name}_Search_RepurchasedItems`,
});

const uniformAttribution = (label: string): SearchAttribution => ({
  resultIsFrom: label,
  visitedIsFrom: label,
  repurchaseEnteringComponent: label,
});

/** Returns whether the user opened the search from the summer sale. If so, the search shows no other offers. */
export const isFromSummerSale = ({ isFrom }: Partial<ParamsOf<'SearchScreen'>>) =>
  // A deep link may pass any value.
  String(isFrom).includes('SummerBlackFriday');

/** If the params name several sources, the first match counts. */
export function getSearchAttribution(params: Partial<ParamsOf<'SearchScreen'>>): SearchAttribution {
  const { shortsEnteringComponent, pemziEnteringComponent, enteringComponent } = params;
  if (params.grovioEnteringComponent) return attributionOf('Grovio');
  if (params.checkInEnteringComponent) return attributionOf('CheckIn');
  if (shortsEnteringComponent)
    return uniformAttribution(`Shorts_Search_${shortsEnteringComponent}`);
  if (pemziEnteringComponent) return uniformAttribution(`Pemzi_Search_${pemziEnteringComponent}`);
  const { service } = entryPointOf(enteringComponent);
  if (service === 'Lokri' || service === 'Drama') return attributionOf(service);
  if (isFromSummerSale(params)) return attributionOf('SummerBlackFriday');
  return attributionOf('Home');
}
