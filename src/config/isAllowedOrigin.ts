import { AppConfig } from './AppConfig';

/**
 * Returns whether a URL belongs to one of Vesma's own pages. Check this before you send the session token to a page.
 */
export function isAllowedOrigin(url: string): boolean {
  try {
    return AppConfig.allowedPageOrigins.includes(new URL(url).origin);
  } catch {
    return false;
  }
}
