import type { UserInfo } from '../../net/records/UserInfo';

export const dealType = 'firstConversionNudgeDeal';

/** Where a member stands with the offer for the first purchase. Other builds know more steps, in the same order. */
export const steps = {
  greeting: 0,
  /** The products at their usual prices. */
  regular: 16,
  /** Wait for an address and a card; the next step follows by itself. */
  address: 20,
  card: 30,
  /** From here on the products can be bought at the price of the deal. */
  open: 40,
  discounted: 41,
  /** The countdown runs. */
  running: 42,
  over: 60,
} as const;

/** From this step on the offer has been used. */
const usedFromStep = 46;
const stepOf = ({ permanentMarks }: UserInfo) =>
  permanentMarks?.FirstConversionNudge_activeStep ?? 0;

/**
 * The offer is for one purchase, the member's first, and for a few hours. Whoever shows or asks that price goes by this
 * alone: the service may not know that somebody's hours have begun.
 */
export const isFirstPurchaseDealOver = (user: UserInfo) =>
  Boolean(user.isPayedUser) || stepOf(user) >= usedFromStep;

/** How much of the discount is given at a step, from 0 to 1. */
function discountShare(step: number): number {
  if (step >= steps.open) return 1;
  if (step >= 22) return 0.7;
  return step >= 19 ? 0.3 : 0;
}

/** What a member reads who wants the price of that deal once more, or too late. */
export function getFirstPurchaseDealError(shownDealType: unknown, user: UserInfo) {
  if (shownDealType !== dealType || !isFirstPurchaseDealOver(user)) return undefined;
  return user.isPayedUser || stepOf(user) < steps.over
    ? '첫 구매 상품은 1번만 구매가 가능해요!'
    : '첫구매 할인이 끝났어요. 상품 페이지에서 지금 가격을 확인해주세요.';
}

/** Whole won; 0 as long as nobody has told the price of the deal. No step costs less, also if the usual price is unknown. */
export const getPriceAtStep = (step: number, teamPrice: number, dealPrice: number) =>
  dealPrice &&
  Math.trunc(Math.max(dealPrice, teamPrice - (teamPrice - dealPrice) * discountShare(step)));
