import { entryPointOf } from '../navigation/entryPoint';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/** By these labels the cards on a product's page lead on. They promise nothing of their own. */
const cardsOfPage = ['ItemScreen_RelatedItems', 'ItemScreen_SellerItem_Horizontal'];

/**
 * Whether the list of the products seen last leads to the very same page. It knows neither a friend's team nor what the
 * way here has promised: a deal, a coupon, cash back, points or the farm's reward.
 */
export function canReopenFromHistory({
  enteringComponent = '',
  initialComponent,
  teamDealId,
  invitorId,
  zumivoInvitorId,
}: ProductDetailScreenParams): boolean {
  // A card hands on what the first product of the journey was promised.
  const promisedBenefits = Object.keys(entryPointOf(initialComponent));
  const isInvited = Boolean(teamDealId || invitorId || zumivoInvitorId);
  return cardsOfPage.includes(enteringComponent) && !isInvited && promisedBenefits.length === 0;
}
