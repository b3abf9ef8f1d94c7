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
  /** Checks whether the link's screen is still open. `undefined` until the link has opened. */
  isOpen?: () => boolean;
}

let openLink: OpenLink | undefined;
let preloadRouter: () => unknown = () => {};
let isPaused = false;

let pendingLink: ReceivedLink | undefined;
/** The latest link, which may already be open. */
let latestLink: ReceivedLink | undefined;
const reopenWithinMs = 10 * 60_000;

/**
 * A second link within this time is a duplicate. The system and the attribution service may deliver the same link in
 * different forms.
 */
const duplicateWindowMs = 3000;
/** Time at which the last opened link was received. `-Infinity` turns off the check for duplicates. */
let openedAt = Number.NEGATIVE_INFINITY;

const openingMessage = '링크를 열고 있어요.';
/** The loading toast appears only if a request takes longer than this. */
const toastDelayMs = 500;

/** Identifies the current attempt to open a link. */
let opening = {};
function stopOpening() {
  opening = {};
  hideToast(openingMessage);
}

/** Returns a function that checks whether the app is still opening the current link. */
export function createLinkOpeningCheck(): () => boolean {
  const currentOpening = opening;
  return () => currentOpening === opening;
}

/** Makes `receiveLink` ignore links that arrive shortly after the current one. */
export function markLinkResolved() {
  if (pendingLink) openedAt = pendingLink.receivedAt;
}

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
    // Does nothing if the link has opened or been replaced in the meantime.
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
    receivedLink.isOpen = mainStack.createOpenCheck();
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

export async function receiveLink(link: unknown): Promise<void> {
  const pairs = decodeLink(link)?.pairs;
  if (typeof link !== 'string' || !(isShortLink(link) || pairs)) return;
  // Payment services return to the app with a link that has no target. Such a link must not replace a pending one.
  if (!isShortLink(link) && !hasLinkTarget(pairs)) return openLink?.(link);
  // `Math.abs`, because the phone's clock may have been set back.
  if (Math.abs(Date.now() - openedAt) >= duplicateWindowMs) await acceptLink(link);
}

/** Accepts the link of a tapped notification even if another link has just been opened. */
export async function receiveNotificationLink(link: unknown): Promise<void> {
  // Android may deliver the same link twice.
  if (link !== latestLink?.link) openedAt = Number.NEGATIVE_INFINITY;
  await receiveLink(link);
}

/** The link that led to the installation may arrive late, so it must not replace another link. */
export async function receiveDeferredLink(link: unknown): Promise<void> {
  if (!latestLink) await receiveLink(link);
}

/** Receives links from now on. `preload` loads the code that opens links. */
export function listenForLinks(preload: () => unknown) {
  preloadRouter = preload;
  onLink(receiveLink);
  getLaunchLink().then((link) => link && preload());
}

/** Opens the pending link and all later ones. Returns a function that tells whether there has been a link to open. */
export function startOpeningLinks(open: OpenLink): () => boolean {
  openLink = open;
  const previousLink = pendingLink ? undefined : latestLink;
  openPendingLink();
  return () => latestLink !== previousLink;
}

/** Stops opening links. The pending link waits until `startOpeningLinks` is called again. */
export const stopOpeningLinks = () => {
  openLink = undefined;
  stopOpening();
};

/**
 * Delays new links until the returned function is called. Also persists a recently opened link, so that the app can
 * reopen it after a restart.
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

export async function restartAndReopenLink(): Promise<void> {
  const releaseLinks = await holdLinks();
  await restartApp().catch((error) => {
    reportFailure(error);
    releaseLinks();
  });
}
