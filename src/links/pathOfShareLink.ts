import { AppConfig } from '../config/AppConfig';
import { getAttributionLinkPrefix } from './attributionLinks';

/** Kakao messages need only the path, because the message templates contain the domain. */
export function pathOfShareLink(link: string): string | undefined {
  const prefix = [AppConfig.shortLinkUrl, getAttributionLinkPrefix()].find((each) =>
    link.startsWith(`${each}/`),
  );
  return prefix && link.slice(prefix.length + 1);
}
