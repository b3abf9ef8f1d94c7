import { AppConfig } from './AppConfig';

/** Returns whether the page at this URL may receive the session token. */
export function isAllowedOrigin(url: string): boolean {
  try {
    return AppConfig.allowedPageOrigins.includes(new URL(url).origin);
  } catch {
    return false;
  }
}
