import type { UserInfo } from '../../net/records/UserInfo';

export const dealType = 'firstConversionNudgeDeal';

/** Steps of the first-purchase offer, as the backend stores them. */
export const steps = {
  greeting: 0,
  regular: 16,
  /** In the steps `address` and `card`, the offer waits until the user has added an address or a card. */
  address: 20,
  card: 30,
  /** From this step on, a tap on a product opens its page. Before this step, a tap only shows a message. */
  open: 40,
  discounted: 41,
  running: 42,
  over: 60,
} as const;

const usedFromStep = 46;
const stepOf = ({ permanentMarks }: UserInfo) =>
  permanentMarks?.FirstConversionNudge_activeStep ?? 0;

/**
 * Returns whether the user can no longer use the offer. Ignores the backend's deal status, because the backend may not
 * know that the offer has started.
 */
export const isFirstPurchaseDealOver = (user: UserInfo) =>
  Boolean(user.isPayedUser) || stepOf(user) >= usedFromStep;

function discountShare(step: number): number {
  if (step >= steps.open) return 1;
  if (step >= 22) return 0.7;
  return step >= 19 ? 0.3 : 0;
}

export function getFirstPurchaseDealError(shownDealType: unknown, user: UserInfo) {
  if (shownDealType !== dealType || !isFirstPurchaseDealOver(user)) return undefined;
  return user.isPayedUser || stepOf(user) < steps.over
    ? '첫 구매 상품은 1번만 구매가 가능해요!'
    : '첫구매 할인이 끝났어요. 상품 페이지에서 지금 가격을 확인해주세요.';
}

/** Returns 0 if the deal price is unknown. */
export const getPriceAtStep = (step: number, teamPrice: number, dealPrice: number) =>
  dealPrice &&
  Math.trunc(Math.max(dealPrice, teamPrice - (teamPrice - dealPrice) * discountShare(step)));
