import { entryPointOf } from '../navigation/entryPoint';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';

/**
 * The `enteringComponent`s of the product cards on a product page. A tap on these cards promises no additional benefit.
 */
const cardsOfPage = ['ItemScreen_RelatedItems', 'ItemScreen_SellerItem_Horizontal'];

/**
 * Returns whether the user can open the same page again from the list of recently viewed products. That list doesn't
 * keep a friend's team or a promised benefit, such as a coupon, cash back or points.
 */
export function canReopenFromHistory({
  enteringComponent = '',
  initialComponent,
  teamDealId,
  invitorId,
  zumivoInvitorId,
}: ProductDetailScreenParams): boolean {
  // `initialComponent` says where the user opened the first product. The benefits promised there also apply to products
  // that are opened from its page.
  const promisedBenefits = Object.keys(entryPointOf(initialComponent));
  const isInvited = Boolean(teamDealId || invitorId || zumivoInvitorId);
  return cardsOfPage.includes(enteringComponent) && !isInvited && promisedBenefits.length === 0;
}
