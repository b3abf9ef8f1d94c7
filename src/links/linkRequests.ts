import { mainStack } from '../navigation/mainStack';
import { discardServerError } from '../net/discardServerError';
import type { ServiceResponse } from '../net/service';
import { OrderStore } from '../stores/OrderStore';
import { isPaying } from './isPaying';
import { LinkError } from './LinkError';
import { createLinkOpeningCheck, markLinkResolved, withLoadingToast } from './pendingLink';
import { expandShortLink } from './shortLinkService';
import { waitForPurchaseEnd } from './waitForPurchaseEnd';

/**
 * Checks whether a link may still open a screen after a wait. Call this function before the wait, and the returned
 * function after it. The returned function waits until a running purchase has ended. It throws an error if the user is
 * paying, or has opened another screen or another link.
 */
export function createNavigationGuard() {
  const hasStayed = mainStack.watchStay();
  const isOpening = createLinkOpeningCheck();
  return async () => {
    // During a purchase, the app itself opens other screens, so `hasStayed` doesn't count.
    const canOpen = OrderStore.isBuying || hasStayed();
    await waitForPurchaseEnd();
    if (!canOpen || !isOpening() || isPaying()) throw new LinkError('left');
  };
}

/**
 * Expands a short link. Returns any other link unchanged. Throws a `LinkError` if the service fails or doesn't know the
 * link, or if another link has started to open.
 */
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
 * Waits for a request that a link depends on. Throws an error if the link may no longer open anything, for example
 * because the user has opened another screen.
 */
export async function withNavigationGuard<Value>(request: Promise<Value>): Promise<Value> {
  const assertCanNavigate = createNavigationGuard();
  const response = await withLoadingToast(request);
  await assertCanNavigate();
  return response;
}

/**
 * Like `withNavigationGuard`, but also throws an error if the request has failed. A refusal doesn't count as a failure,
 * except status 401.
 */
export async function requireResponse<Data>(
  request: Promise<ServiceResponse<Data> | undefined>,
): Promise<ServiceResponse<Data>> {
  const response = discardServerError(await withNavigationGuard(request));
  // Status 401 means that the backend rejected the session and didn't process the request.
  if (!response || response.status === 401) throw new LinkError('unanswered');
  return response;
}

/**
 * Like `requireResponse`, but also throws an error for any status except 200. Use it if the response contains the
 * link's target.
 */
export async function requireData<Data>(
  request: Promise<ServiceResponse<Data> | undefined>,
): Promise<Data | undefined> {
  const { status, data } = await requireResponse(request);
  if (status === 200) return data;
  throw new LinkError(status === 404 || status === 410 ? 'unknown' : 'unanswered');
}
