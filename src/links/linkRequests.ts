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
 * Call it before a link has to wait, and what it gives before the link opens something: that waits until a purchase is
 * over, and stops a link whose buyer has gone on, perhaps by another link, or is at a payment service.
 */
export function createNavigationGuard() {
  const hasStayed = mainStack.watchStay();
  const isOpening = createLinkOpeningCheck();
  return async () => {
    // The purchase itself leads to other screens.
    const canOpen = OrderStore.isBuying || hasStayed();
    await waitForPurchaseEnd();
    if (!canOpen || !isOpening() || isPaying()) throw new LinkError('left');
  };
}

/** What a short link stands for. Any other link stands for itself. */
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

/** What a link has to ask before it can open something. Only a link that is still wanted learns the answer. */
export async function withNavigationGuard<Value>(request: Promise<Value>): Promise<Value> {
  const assertCanNavigate = createNavigationGuard();
  const response = await withLoadingToast(request);
  await assertCanNavigate();
  return response;
}

/** The same for a service that has to have dealt with the link, whatever it says of it. */
export async function requireResponse<Data>(
  request: Promise<ServiceResponse<Data> | undefined>,
): Promise<ServiceResponse<Data>> {
  const response = discardServerError(await withNavigationGuard(request));
  // Who is refused entry has not been heard.
  if (!response || response.status === 401) throw new LinkError('unanswered');
  return response;
}

/** The same for what says where the link leads. */
export async function requireData<Data>(
  request: Promise<ServiceResponse<Data> | undefined>,
): Promise<Data | undefined> {
  const { status, data } = await requireResponse(request);
  if (status === 200) return data;
  throw new LinkError(status === 404 || status === 410 ? 'unknown' : 'unanswered');
}
