import { AppConfig } from '../config/AppConfig';
import { getAttributionLinkPrefix } from './attributionLinks';

/** What Kakao's messages, which know the domains of share links, need of one. Nothing of any other link. */
export function pathOfShareLink(link: string): string | undefined {
  const prefix = [AppConfig.shortLinkUrl, getAttributionLinkPrefix()].find((each) =>
    link.startsWith(`${each}/`),
  );
  return prefix && link.slice(prefix.length + 1);
}
