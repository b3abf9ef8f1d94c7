import { entryPointOf } from '../navigation/entryPoint';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/** Labels of the product cards on a product page. These cards promise no benefit of their own. */
const cardsOfPage = ['ItemScreen_RelatedItems', 'ItemScreen_SellerItem_Horizontal'];

/**
 * Returns whether the list of recently viewed products can reopen the same page. That list knows neither a friend's
 * team nor a promised benefit: a deal, a coupon, cash back, points or the reward of the farming game.
 */
export function canReopenFromHistory({
  enteringComponent = '',
  initialComponent,
  teamDealId,
  invitorId,
  zumivoInvitorId,
}: ProductDetailScreenParams): boolean {
  // A card passes on what the user was promised when opening the first product.
  const promisedBenefits = Object.keys(entryPointOf(initialComponent));
  const isInvited = Boolean(teamDealId || invitorId || zumivoInvitorId);
  return cardsOfPage.includes(enteringComponent) && !isInvited && promisedBenefits.length === 0;
}
