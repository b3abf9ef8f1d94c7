import { AppConfig } from '../config/AppConfig';
import { getAttributionLinkPrefix } from './attributionLinks';

/**
 * Returns the path of a share link, or `undefined` for any other link. Kakao messages need only the path, because their
 * templates contain the domain.
 */
export function pathOfShareLink(link: string): string | undefined {
  const prefix = [AppConfig.shortLinkUrl, getAttributionLinkPrefix()].find((each) =>
    link.startsWith(`${each}/`),
  );
  return prefix && link.slice(prefix.length + 1);
}
