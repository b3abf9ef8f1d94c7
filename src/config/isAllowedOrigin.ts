import { AppConfig } from './AppConfig';

/**
 * Whether a page is one of Vesma's own. Whoever hands the session to a page, in its address, in a header or in an
 * answer, asks this first.
 */
export function isAllowedOrigin(url: string): boolean {
  try {
    return AppConfig.allowedPageOrigins.includes(new URL(url).origin);
  } catch {
    return false;
  }
}
