import { entryPointOf } from '../navigation/entryPoint';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/**
 * A product page shows cards of related products and of the seller's other products. These are the `enteringComponent`
 * values of the cards.
 */
const cardsOfPage = ['ItemScreen_RelatedItems', 'ItemScreen_SellerItem_Horizontal'];

export function canBeReopened({
  enteringComponent = '',
  initialComponent,
  teamDealId,
  invitorId,
  zumivoInvitorId,
}: ProductDetailScreenParams): boolean {
  const promisedBenefits = Object.keys(entryPointOf(initialComponent));
  const isInvited = Boolean(teamDealId || invitorId || zumivoInvitorId);
  return cardsOfPage.includes(enteringComponent) && !isInvited && promisedBenefits.length === 0;
}
