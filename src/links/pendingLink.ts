import { mainStack } from '../navigation/mainStack';
import { restartApp } from '../platform/appRuntime';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { onLink } from '../platform/links';
import { hideToast, showToast } from '../stores/user/toast';
import { decodeLink, hasLinkTarget } from './decodeLink';
import { LinkError } from './LinkError';
import { clearPersistedLink, getLaunchLink, persistLink } from './launchLink';
import { isShortLink } from './shortLinkService';

/** Fails with a `LinkError`. */
type OpenLink = (link: string) => Promise<void>;
interface ReceivedLink {
  link: string;
  receivedAt: number;
  /** Once it has opened something: whether that is still there. */
  isOpen?: () => boolean;
}

let openLink: OpenLink | undefined;
let preloadRouter: () => unknown = () => {};
/** Something covers the shop, or it is about to start anew. */
let isPaused = false;

/** Isn't open yet. Of several links only the last one is what the user wants to see. */
let pendingLink: ReceivedLink | undefined;
/** What the user has come for, as long as that is what they are looking at. */
let latestLink: ReceivedLink | undefined;
const reopenWithinMs = 10 * 60_000;

/** The system and the attribution service may hand over one and the same link, each in its own form. */
const duplicateWindowMs = 3000;
/** When the link came that has opened something, or is about to. One that leads nowhere keeps no other away. */
let openedAt = Number.NEGATIVE_INFINITY;

const openingMessage = '링크를 열고 있어요.';
/** Most answers come before anybody would have read it. */
const toastDelayMs = 500;

/** Another one each time that a link begins to open, and when none may open. */
let opening = {};
function stopOpening() {
  opening = {};
  hideToast(openingMessage);
}

/** Gives the function that answers whether the link that is being opened now still may. */
export function createLinkOpeningCheck(): () => boolean {
  const currentOpening = opening;
  return () => currentOpening === opening;
}

/** The link that is being opened can be read: what follows it at once may be the same one. */
export function markLinkResolved() {
  if (pendingLink) openedAt = pendingLink.receivedAt;
}

/** An answer that a link needs. The user reads that it is on its way. */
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

/** For whatever a link leads to and could not be loaded. */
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
    // By then it may be open, or a later link.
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

/** Takes a link from wherever it comes: the system, a message, another service. */
export async function receiveLink(link: unknown): Promise<void> {
  const pairs = decodeLink(link)?.pairs;
  if (typeof link !== 'string' || !(isShortLink(link) || pairs)) return;
  // By such a one a payment service returns. It takes no place from what the buyer wants to see.
  if (!isShortLink(link) && !hasLinkTarget(pairs)) return openLink?.(link);
  // A clock that was put back must not make later links wait until it has caught up.
  if (Math.abs(Date.now() - openedAt) >= duplicateWindowMs) await acceptLink(link);
}

/** By pressing a notification the user asks for one thing alone, however soon that follows another link. */
export async function receiveNotificationLink(link: unknown): Promise<void> {
  // Its sender may have told the system too, and that may have come first.
  if (link !== latestLink?.link) openedAt = Number.NEGATIVE_INFINITY;
  await receiveLink(link);
}

/** The link that led to the installation is told in several ways, some of them late. Only the first one counts. */
export async function receiveDeferredLink(link: unknown): Promise<void> {
  if (!latestLink) await receiveLink(link);
}

/**
 * From here on no link is lost, however long the start takes. `preload` loads what opens links: it is called as soon as
 * there is one.
 */
export function listenForLinks(preload: () => unknown) {
  preloadRouter = preload;
  onLink(receiveLink);
  getLaunchLink().then((link) => link && preload());
}

/**
 * The shop is open. Gives the function that answers whether it has a link to open: one that has been waiting for that, or
 * one that has come since.
 */
export function startOpeningLinks(open: OpenLink): () => boolean {
  openLink = open;
  const previousLink = pendingLink ? undefined : latestLink;
  openPendingLink();
  return () => latestLink !== previousLink;
}

/** The shop has closed. Links wait until it opens again. */
export const stopOpeningLinks = () => {
  openLink = undefined;
  stopOpening();
};

/**
 * Links wait until the returned function runs. If the application starts anew before that, it opens the one that waits,
 * or again what a link has just opened.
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

/** For a restart that the user has not asked for. */
export async function restartAndReopenLink(): Promise<void> {
  const releaseLinks = await holdLinks();
  await restartApp().catch((error) => {
    reportFailure(error);
    releaseLinks();
  });
}
