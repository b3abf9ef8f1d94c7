import { AppConfig } from '../config/AppConfig';
import { getAttributionLinkPrefix } from './attributionLinks';

/**
 * Returns the path of a share link for a Kakao message, whose template contains the domain. Returns `undefined` for any
 * other link.
 */
export function pathOfShareLink(link: string): string | undefined {
  const prefix = [AppConfig.shortLinkUrl, getAttributionLinkPrefix()].find((each) =>
    link.startsWith(`${each}/`),
  );
  return prefix && link.slice(prefix.length + 1);
}
