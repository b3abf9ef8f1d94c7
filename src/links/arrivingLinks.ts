import { mainStack } from '../navigation/mainStack';
import { restartApp } from '../platform/appRuntime';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { onLink } from '../platform/links';
import { hideToast, showToast } from '../stores/user/toast';
import { forgetKeptLink, keepLink, linkOfStart } from './launchLink';
import { readLink } from './readLink';
import { expand, isShort } from './shortLinkService';

type OpenLink = (link: string, arrivedAt: number) => unknown;
interface Arrival {
  link: string;
  at: number;
  /** Once it has opened something: whether that is still there. */
  isOpen?: () => boolean;
}

let openLink: OpenLink | undefined;
let prepareToOpen: () => unknown = () => {};
/** Something covers the shop, or it is about to start anew. */
let isHeld = false;

/** Isn't open yet. Of several links only the last one is what the user wants to see. */
let waiting: Arrival | undefined;
/** What the user has come for, as long as that is what they are looking at. */
let latest: Arrival | undefined;
const visitMs = 10 * 60_000;

const onItsWay = '링크를 열고 있어요.';
/** Most answers come before anybody would have read it. */
const silenceMs = 500;

function giveUp(arrival: Arrival) {
  if (waiting !== arrival) return;
  waiting = undefined;
  forgetKeptLink();
}

function tellFailure(arrival: Arrival) {
  alert('링크를 열지 못했어요', '연결이 원활하지 않습니다. 잠시 후 다시 시도해주세요.', [
    { text: '닫기', style: 'cancel', onPress: () => giveUp(arrival) },
    { text: '다시 시도', onPress: () => void receiveLink(arrival.link) },
  ]);
}

async function openWaiting() {
  const arrival = waiting;
  if (!arrival || !openLink || isHeld) return;
  const isWanted = () => arrival === waiting;
  const notice = setTimeout(() => isWanted() && showToast(onItsWay, 60_000), silenceMs);
  const link = await expand(arrival.link);
  clearTimeout(notice);
  if (!isWanted()) return;
  hideToast(onItsWay);
  if (!openLink || isHeld) return;
  if (link === undefined) return tellFailure(arrival);
  giveUp(arrival);
  if (!link) return alert('열 수 없는 링크예요', '링크가 만료되었거나 주소가 잘못되었어요.');
  await openLink(link, arrival.at);
  arrival.isOpen = mainStack.watchOpen();
}

/** Takes a link from wherever it comes: the system, a message, another service. */
export async function receiveLink(link?: string | null): Promise<void> {
  if (!link || !(isShort(link) || readLink(link))) return;
  latest = { link, at: Date.now() };
  waiting = latest;
  hideToast(onItsWay);
  if (!openLink || isHeld || isShort(link)) keepLink(link).catch(reportFailure);
  if (!openLink) prepareToOpen();
  await openWaiting();
}

/** The link that led to the installation is told in several ways, some of them late. Only the first one counts. */
export async function receiveLinkOfInstallation(received?: string): Promise<void> {
  if (!latest) await receiveLink(received);
}

/**
 * From here on no link is lost, however long the start takes. `prepare` loads what opens links: it is called as soon as
 * there is one.
 */
export function collectLinks(prepare: () => unknown) {
  prepareToOpen = prepare;
  onLink(receiveLink);
  linkOfStart().then((link) => link && prepare());
}

/** The shop is open. Answers whether a link has been waiting for that. */
export function openLinksWith(open: OpenLink): boolean {
  openLink = open;
  const isAwaited = Boolean(waiting);
  openWaiting();
  return isAwaited;
}

/** The shop has closed. Links wait until it opens again. */
export const stopOpeningLinks = () => {
  openLink = undefined;
};

/**
 * Links wait until the returned function runs. If the application starts anew before that, it opens the one that waits,
 * or again what a link has just opened.
 */
export async function holdLinks(): Promise<() => void> {
  isHeld = true;
  const isVisited =
    latest && Math.abs(Date.now() - latest.at) < visitMs && latest.isOpen?.() !== false;
  if (latest && isVisited) await keepLink(latest.link).catch(reportFailure);
  return () => {
    isHeld = false;
    if (waiting) openWaiting();
    else if (isVisited) forgetKeptLink();
  };
}

/** For a restart that the user has not asked for. */
export async function restartAtLink(): Promise<void> {
  const goOn = await holdLinks();
  await restartApp().catch((error) => {
    reportFailure(error);
    goOn();
  });
}
