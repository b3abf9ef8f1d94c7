/*
 * Maps the route's params, the product and the user's situation to the name of one bar. It keeps
 * no state, so the order of the conditions is the whole priority.
 */
import { entryPointOf } from '../../navigation/entryPoint';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { checkIsBrandWeek } from '../brandWeek/brandWeekEntry';

interface Entry {
  params: Pick<
    ProductDetailScreenParams,
    'enteringComponent' | 'initialComponent' | 'cashbackItem' | 'cpmAdSetId'
  >;
  isGrovioItem?: boolean | null;
  isNewUser: boolean;
  isInvited: boolean;
  dealType?: string | null;
}

/** Returns the kind of purchase bar. If several kinds apply, the first match wins. */
export function selectPurchaseBar({ params, isGrovioItem, isNewUser, isInvited, dealType }: Entry) {
  const { enteringComponent, cashbackItem, cpmAdSetId } = params;
  if (checkIsBrandWeek(params)) return 'brandWeek';
  if (isGrovioItem) return 'harvest';
  if (isNewUser) return 'newUser';
  if (isInvited) return 'invited';
  // Has to be checked before cash back: an origin outside beauty trials hides the cash-back bar
  // during a time deal. With no origin, the value is falsy and cash back still applies.
  const isFromTimeDeal =
    dealType === 'timeDeal' &&
    enteringComponent &&
    entryPointOf(enteringComponent).sale !== 'beautyTrial';
  if (isFromTimeDeal) return 'ordinary';
  if (cashbackItem) return 'cashback';
  if (dealType === 'tenMinDeal') return 'tenMinDeal';
  return cpmAdSetId ? 'cpmAd' : 'ordinary';
}
