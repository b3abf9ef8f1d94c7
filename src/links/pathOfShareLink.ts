import { AppConfig } from '../config/AppConfig';
import { getAttributionLinkPrefix } from './attributionLinks';

/** Returns the path of a share link for Kakao messages, whose templates already contain the domain. */
export function pathOfShareLink(link: string): string | undefined {
  const prefix = [AppConfig.shortLinkUrl, getAttributionLinkPrefix()].find((each) =>
    link.startsWith(`${each}/`),
  );
  return prefix && link.slice(prefix.length + 1);
}
