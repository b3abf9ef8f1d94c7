import { entryPointOf } from '../navigation/entryPoint';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/** `enteringComponent` of the product cards on a product page. These cards promise no additional benefit. */
const cardsOfPage = ['ItemScreen_RelatedItems', 'ItemScreen_SellerItem_Horizontal'];

/**
 * Returns whether the list of recently viewed products can open this page with the same price and benefits. The list
 * stores neither a friend's team nor a promised benefit, such as a coupon. In doubt, returns `false`.
 */
export function canReopenFromHistory({
  enteringComponent = '',
  initialComponent,
  teamDealId,
  invitorId,
  zumivoInvitorId,
}: ProductDetailScreenParams): boolean {
  // Benefits from `initialComponent` still apply if the user opens another product from the first product's page.
  const promisedBenefits = Object.keys(entryPointOf(initialComponent));
  const isInvited = Boolean(teamDealId || invitorId || zumivoInvitorId);
  return cardsOfPage.includes(enteringComponent) && !isInvited && promisedBenefits.length === 0;
}
