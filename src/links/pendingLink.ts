import { mainStack } from '../navigation/mainStack';
import { restartApp } from '../platform/appRuntime';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { onLink } from '../platform/links';
import { hideToast, showToast } from '../stores/user/toast';
import { decodeLink, hasLinkTarget } from './decodeLink';
import { LinkError } from './LinkError';
import { getLaunchLink } from './launchLink';
import { clearPersistedLink, persistLink } from './persistedLink';
import { isShortLink } from './shortLinkService';

/** Rejects with a `LinkError` if the link can't be opened. */
type OpenLink = (link: string) => Promise<void>;
interface ReceivedLink {
  link: string;
  receivedAt: number;
  /** Set once the link has opened. Returns whether its screen is still open. */
  isOpen?: () => boolean;
}

let openLink: OpenLink | undefined;
let preloadRouter: () => unknown = () => {};
/** Whether links have to wait, because something covers the app or the app is about to restart. */
let isPaused = false;

/** The link that isn't open yet. A later link replaces it. */
let pendingLink: ReceivedLink | undefined;
/** The last link that was accepted. It may already be open. */
let latestLink: ReceivedLink | undefined;
const reopenWithinMs = 10 * 60_000;

/**
 * A link that follows another within this time counts as a duplicate, because the system and the attribution service
 * may deliver the same link in different forms.
 */
const duplicateWindowMs = 3000;
/**
 * When the last resolved link was received. Links that arrive within `duplicateWindowMs` after this time are
 * duplicates. Reset if the link fails to open, so that the next link isn't ignored.
 */
let openedAt = Number.NEGATIVE_INFINITY;

const openingMessage = '링크를 열고 있어요.';
/** Delay before the toast is shown. Most responses arrive earlier. */
const toastDelayMs = 500;

/** Identifies the current attempt to open a link. Replaced when another attempt starts or links have to wait. */
let opening = {};
function stopOpening() {
  opening = {};
  hideToast(openingMessage);
}

/** Returns a function that checks whether the current link may still open something. */
export function createLinkOpeningCheck(): () => boolean {
  const currentOpening = opening;
  return () => currentOpening === opening;
}

/**
 * Call it when the current link has been resolved. Links that arrive within `duplicateWindowMs` after this link then
 * count as duplicates.
 */
export function markLinkResolved() {
  if (pendingLink) openedAt = pendingLink.receivedAt;
}

/** Shows a toast while a link waits for a request. */
export async function withLoadingToast<Value>(request: Promise<Value>): Promise<Value> {
  const isOpening = createLinkOpeningCheck();
  const toastTimer = setTimeout(
    () => isOpening() && showToast(openingMessage, 60_000),
    toastDelayMs,
  );
  return request.finally(() => {
    clearTimeout(toastTimer);
    if (isOpening()) hideToast(openingMessage);
  });
}

function discardLink(receivedLink: ReceivedLink) {
  if (pendingLink !== receivedLink) return;
  pendingLink = undefined;
  clearPersistedLink();
}

/** Shows that a link's target could not be loaded. */
export const showLinkFailure = (retry: () => void, close: () => void) =>
  alert('링크를 열지 못했어요', '연결이 원활하지 않습니다. 잠시 후 다시 시도해주세요.', [
    { text: '닫기', style: 'cancel', onPress: close },
    { text: '다시 시도', onPress: retry },
  ]);

function handleOpenError(error: unknown, receivedLink: ReceivedLink) {
  if (!(error instanceof LinkError)) reportFailure(error);
  else if (error.reason !== 'unanswered') {
    discardLink(receivedLink);
    if (error.reason === 'unknown')
      alert('열 수 없는 링크예요', '링크가 만료되었거나 주소가 잘못되었어요.');
    return;
  }
  showLinkFailure(
    // If the link has opened or was replaced in the meantime, there is nothing to retry.
    () => void (pendingLink === receivedLink && acceptLink(receivedLink.link)),
    () => discardLink(receivedLink),
  );
}

async function openPendingLink() {
  const receivedLink = pendingLink;
  if (!receivedLink || !openLink || isPaused) return;
  stopOpening();
  const isOpening = createLinkOpeningCheck();
  try {
    await openLink(receivedLink.link);
    if (!isOpening()) return;
    receivedLink.isOpen = mainStack.watchOpen();
    discardLink(receivedLink);
  } catch (error) {
    if (!isOpening()) return;
    openedAt = Number.NEGATIVE_INFINITY;
    handleOpenError(error, receivedLink);
  }
}

async function acceptLink(link: string) {
  latestLink = { link, receivedAt: Date.now() };
  pendingLink = latestLink;
  persistLink(link).catch(reportFailure);
  if (!openLink) preloadRouter();
  await openPendingLink();
}

/**
 * Receives a link from any source, such as the system or another service. Opens the link, or keeps it until the app is
 * ready.
 */
export async function receiveLink(link: unknown): Promise<void> {
  const pairs = decodeLink(link)?.pairs;
  if (typeof link !== 'string' || !(isShortLink(link) || pairs)) return;
  // Payment services return to the app with a link that has no target. Such a link must not replace a pending one.
  if (!isShortLink(link) && !hasLinkTarget(pairs)) return openLink?.(link);
  // `Math.abs`, because the phone's clock may have been set back.
  if (Math.abs(Date.now() - openedAt) >= duplicateWindowMs) await acceptLink(link);
}

/**
 * Receives the link of a tapped notification. The link opens even if it follows another link within
 * `duplicateWindowMs`.
 */
export async function receiveNotificationLink(link: unknown): Promise<void> {
  // A link that the system has already delivered still counts as a duplicate.
  if (link !== latestLink?.link) openedAt = Number.NEGATIVE_INFINITY;
  await receiveLink(link);
}

/**
 * Receives the link that led to the installation. Ignores it if any other link has arrived before, because some sources
 * deliver it late.
 */
export async function receiveDeferredLink(link: unknown): Promise<void> {
  if (!latestLink) await receiveLink(link);
}

/**
 * Starts to receive links. Until the app is ready, keeps the latest link, and calls `preload` to load the code that
 * opens links.
 */
export function listenForLinks(preload: () => unknown) {
  preloadRouter = preload;
  onLink(receiveLink);
  getLaunchLink().then((link) => link && preload());
}

/**
 * Opens the pending link and all later links with `open`. Returns a function that checks whether a link was pending or
 * has been received since.
 */
export function startOpeningLinks(open: OpenLink): () => boolean {
  openLink = open;
  const previousLink = pendingLink ? undefined : latestLink;
  openPendingLink();
  return () => latestLink !== previousLink;
}

/** Stops opening links until `startOpeningLinks` is called again. The latest link is kept until then. */
export const stopOpeningLinks = () => {
  openLink = undefined;
  stopOpening();
};

/**
 * Opens no links until the returned function is called. If the app restarts before that, it opens the link that was
 * waiting. If no link was waiting, the app reopens the last one, provided that it is recent and its screen was still
 * open.
 */
export async function holdLinks(): Promise<() => void> {
  isPaused = true;
  stopOpening();
  const isStillOpen =
    latestLink?.isOpen?.() && Math.abs(Date.now() - latestLink.receivedAt) < reopenWithinMs;
  if (latestLink && (pendingLink || isStillOpen))
    await persistLink(latestLink.link).catch(reportFailure);
  return () => {
    isPaused = false;
    if (pendingLink) openPendingLink();
    else if (isStillOpen) clearPersistedLink();
  };
}

/** Restarts the app automatically, and then opens the current link again (see `holdLinks`). */
export async function restartAndReopenLink(): Promise<void> {
  const releaseLinks = await holdLinks();
  await restartApp().catch((error) => {
    reportFailure(error);
    releaseLinks();
  });
}
