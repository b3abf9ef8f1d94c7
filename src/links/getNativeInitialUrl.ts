import { safeTimeOut } from '../net/safeTimeOut';
import { getInitialLink } from '../platform/links';

let known: { link: string | undefined } | undefined;

/** The link that launched the application, asked of the system once and remembered, nothing included. */
export async function getNativeInitialUrl(): Promise<string | undefined> {
  known ??= { link: (await safeTimeOut(getInitialLink(), 1000)) ?? undefined };
  return known.link;
}
