import { entryPointOf } from '../navigation/entryPoint';
import type { ParamsOf } from '../navigation/RouteParams';

/** Names the journey on which the search was opened. Backend and product page know it by parts of these texts. */
export interface SearchAttribution {
  /** Of each search, and of the products opened from its result. */
  resultIsFrom: string;
  /** Of products opened from the recently viewed ones. */
  visitedIsFrom: string;
  /** Of products opened from those that were bought before. */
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

/** The summer sale wants no other offers beside its own. */
export const isFromSummerSale = ({ isFrom }: Partial<ParamsOf<'SearchScreen'>>) =>
  // A link may hand over anything.
  String(isFrom).includes('SummerBlackFriday');

/** The first journey that the parameters name counts. */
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
