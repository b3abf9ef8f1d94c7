import { entryPointOf } from '../navigation/entryPoint';
import type { ParamsOf } from '../navigation/RouteParams';

/** Labels that tell where the user found a product. They decide whether the purchase is rewarded. */
export interface SearchAttribution {
  /** Label for searches, and for products that the user opens in the results. */
  resultIsFrom: string;
  /** Label for products that the user opens in the list of recently viewed products. */
  visitedIsFrom: string;
  /** Label for products that the user opens in the "buy again" list. */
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

export const isFromSummerSale = ({ isFrom }: Partial<ParamsOf<'SearchScreen'>>) =>
  // A web page can pass an `isFrom` that isn't a string.
  String(isFrom).includes('SummerBlackFriday');

/** If several params match, the first one in this function counts. */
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
