import { onLink } from '../platform/links';
import { readLink } from './readLink';
import { expand } from './shortLinkService';

type OpenLink = (link: string, arrivedAt: number) => unknown;

let openLink: OpenLink | undefined;
/** Came before the shop was open. Of several only the last one is what the user wants to see. */
let waiting: Parameters<OpenLink> | undefined;

/** Takes a link from wherever it comes: the system, a message, another service. */
export async function receiveLink(received?: string | null): Promise<void> {
  const arrivedAt = Date.now();
  const link = received && (await expand(received));
  if (!link || !readLink(link)) return;
  if (openLink) openLink(link, arrivedAt);
  else waiting = [link, arrivedAt];
}

/** From here on no link of the system is lost, however long the start takes. */
export const collectLinks = () => onLink(receiveLink);

/** The shop is open. Answers whether a link has been waiting for that. */
export function openLinksWith(open: OpenLink): boolean {
  openLink = open;
  if (!waiting) return false;
  open(...waiting);
  waiting = undefined;
  return true;
}
