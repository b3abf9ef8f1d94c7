import { getInitialLink } from '../platform/links';
import { safeTimeOut } from './safeTimeOut';

let known: { link: string | undefined } | undefined;

/** The link that launched the application, asked of the system once and remembered, nothing included. */
export async function getNativeInitialUrl(): Promise<string | undefined> {
  known ??= { link: (await safeTimeOut(getInitialLink(), 1000)) ?? undefined };
  return known.link;
}
