import type { UserInfo } from '../../net/records/UserInfo';

export const dealType = 'firstConversionNudgeDeal';

/** Steps of the first-purchase offer. Other versions of the app have more steps, in the same order. */
export const steps = {
  greeting: 0,
  /** Shows the products at their regular prices. */
  regular: 16,
  /**
   * At the steps `address` and `card`, the offer waits until the user has an address or a card. The next step then
   * follows automatically.
   */
  address: 20,
  card: 30,
  /** From this step on, the products can be bought at the deal price, until the offer is used or over. */
  open: 40,
  discounted: 41,
  /** The countdown is running. */
  running: 42,
  over: 60,
} as const;

/** From this step on, the offer counts as used. */
const usedFromStep = 46;
const stepOf = ({ permanentMarks }: UserInfo) =>
  permanentMarks?.FirstConversionNudge_activeStep ?? 0;

/**
 * Returns whether the user can no longer use the first-purchase offer. Doesn't check the backend's deal status, because
 * the backend may not know that the offer has started.
 */
export const isFirstPurchaseDealOver = (user: UserInfo) =>
  Boolean(user.isPayedUser) || stepOf(user) >= usedFromStep;

/** Returns the share of the discount that applies at a step, from 0 to 1. */
function discountShare(step: number): number {
  if (step >= steps.open) return 1;
  if (step >= 22) return 0.7;
  return step >= 19 ? 0.3 : 0;
}

/** Returns an error message for a product at the first-purchase price if the user can no longer buy at that price. */
export function getFirstPurchaseDealError(shownDealType: unknown, user: UserInfo) {
  if (shownDealType !== dealType || !isFirstPurchaseDealOver(user)) return undefined;
  return user.isPayedUser || stepOf(user) < steps.over
    ? '첫 구매 상품은 1번만 구매가 가능해요!'
    : '첫구매 할인이 끝났어요. 상품 페이지에서 지금 가격을 확인해주세요.';
}

/** Returns the price in whole won, or 0 if the deal price is unknown. */
export const getPriceAtStep = (step: number, teamPrice: number, dealPrice: number) =>
  dealPrice &&
  Math.trunc(Math.max(dealPrice, teamPrice - (teamPrice - dealPrice) * discountShare(step)));
