import { onLink } from '../platform/links';
import { keepLink, linkOfStart } from './launchLink';
import { readLink } from './readLink';
import { expand } from './shortLinkService';

type OpenLink = (link: string, arrivedAt: number) => unknown;

let openLink: OpenLink | undefined;
let prepareToOpen: () => unknown = () => {};
/** Came before the shop was open. Of several only the last one is what the user wants to see. */
let waiting: Parameters<OpenLink> | undefined;

/** What the user has come for, as long as that is what they are looking at. */
let latest: Parameters<OpenLink> | undefined;
const visitMs = 10 * 60_000;

/** A restart that the user did not ask for leads back to what a link has just opened. */
export async function keepLatestLink(): Promise<void> {
  if (latest && Date.now() - latest[1] < visitMs) await keepLink(latest[0]);
}

/** Takes a link from wherever it comes: the system, a message, another service. */
export async function receiveLink(received?: string | null): Promise<void> {
  const arrivedAt = Date.now();
  const link = received && (await expand(received));
  if (!link || !readLink(link)) return;
  latest = [link, arrivedAt];
  if (openLink) return void openLink(...latest);
  waiting = latest;
  prepareToOpen();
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
  if (!waiting) return false;
  open(...waiting);
  waiting = undefined;
  return true;
}

/** The shop has closed. Links wait until it opens again. */
export const stopOpeningLinks = () => {
  openLink = undefined;
};
