import { mainStack } from '../navigation/mainStack';
import { discardServerError } from '../net/discardServerError';
import type { ServiceResponse } from '../net/service';
import { OrderStore } from '../stores/OrderStore';
import { isPaying } from './isPaying';
import { LinkError } from './LinkError';
import { createLinkOpeningCheck, markLinkResolved, withLoadingToast } from './pendingLink';
import { expandShortLink } from './shortLinkService';
import { waitForPurchaseEnd } from './waitForPurchaseEnd';

export function createNavigationGuard() {
  const hasStayed = mainStack.watchStay();
  const isOpening = createLinkOpeningCheck();
  return async () => {
    // Screens that open during a purchase don't cancel the link. The link opens after the purchase.
    const canOpen = OrderStore.isBuying || hasStayed();
    await waitForPurchaseEnd();
    if (!canOpen || !isOpening() || isPaying()) throw new LinkError('left');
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

/** Throws an error if the user opens another screen during the request. */
export async function withNavigationGuard<Value>(request: Promise<Value>): Promise<Value> {
  const assertCanNavigate = createNavigationGuard();
  const response = await withLoadingToast(request);
  await assertCanNavigate();
  return response;
}

/** Throws an error if the user has opened another screen, or if the backend hasn't processed the request. */
export async function requireResponse<Data>(
  request: Promise<ServiceResponse<Data> | undefined>,
): Promise<ServiceResponse<Data>> {
  const response = discardServerError(await withNavigationGuard(request));
  // Status 401 means that the backend rejected the session and didn't process the request.
  if (!response || response.status === 401) throw new LinkError('unanswered');
  return response;
}

/** Throws an error for any status except 200. */
export async function requireData<Data>(
  request: Promise<ServiceResponse<Data> | undefined>,
): Promise<Data | undefined> {
  const { status, data } = await requireResponse(request);
  if (status === 200) return data;
  throw new LinkError(status === 404 || status === 410 ? 'unknown' : 'unanswered');
}
