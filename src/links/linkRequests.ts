import { mainStack } from '../navigation/mainStack';
import { discardServerError } from '../net/discardServerError';
import type { ServiceResponse } from '../net/service';
import { OrderStore } from '../stores/OrderStore';
import { isAtPaymentService } from './isAtPaymentService';
import { LinkError } from './LinkError';
import { createLinkOpeningCheck, markLinkResolved, withLoadingToast } from './pendingLink';
import { expandShortLink } from './shortLinkService';
import { waitForPurchaseEnd } from './waitForPurchaseEnd';

export function createNavigationGuard() {
  const hasStayed = mainStack.createStayCheck();
  const isOpening = createLinkOpeningCheck();
  return async () => {
    // During a purchase, the app itself opens screens.
    const canOpen = OrderStore.isPaymentInProgress || hasStayed();
    await waitForPurchaseEnd();
    if (!canOpen || !isOpening() || isAtPaymentService()) throw new LinkError('left');
  };
}

/** Expands a short link. Throws a `LinkError` if the expansion fails or another link has started to open. */
export async function resolveLink(link: string): Promise<string> {
  const isOpening = createLinkOpeningCheck();
  const assertCanNavigate = createNavigationGuard();
  const longLink = await withLoadingToast(expandShortLink(link));
  if (longLink && isOpening()) {
    markLinkResolved();
    return longLink;
  }
  await assertCanNavigate();
  throw new LinkError(longLink === '' ? 'unknown' : 'unanswered');
}

/**
 * Returns the response. Throws a `LinkError` if the link should no longer open, for example because the user has opened
 * another screen.
 */
export async function withNavigationGuard<Value>(request: Promise<Value>): Promise<Value> {
  const assertCanNavigate = createNavigationGuard();
  const response = await withLoadingToast(request);
  await assertCanNavigate();
  return response;
}

/**
 * Like `withNavigationGuard`, but also throws a `LinkError` if there is no response, or if the status is 401 or 5xx.
 */
export async function requireResponse<Data>(
  request: Promise<ServiceResponse<Data> | undefined>,
): Promise<ServiceResponse<Data>> {
  const response = discardServerError(await withNavigationGuard(request));
  // With status 401, the backend has rejected the session and hasn't processed the request.
  if (!response || response.status === 401) throw new LinkError('unanswered');
  return response;
}

/** Returns the data of a response with status 200. Throws a `LinkError` for any other status. */
export async function requireSuccess<Data>(
  request: Promise<ServiceResponse<Data> | undefined>,
): Promise<Data | undefined> {
  const { status, data } = await requireResponse(request);
  if (status === 200) return data;
  throw new LinkError(status === 404 || status === 410 ? 'unknown' : 'unanswered');
}
