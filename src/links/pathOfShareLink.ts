import { AppConfig } from '../config/AppConfig';
import { attributionPrefix } from './attributionLinks';

/**
 * What follows the link domain, for messages whose template holds that domain.
 * It is empty for a link of any other domain: there is nothing to send then.
 */
export function pathOfShareLink(link: string): string {
  const domain = [AppConfig.shortLinkUrl, attributionPrefix()].find((start) =>
    link.startsWith(`${start}/`),
  );
  return domain ? link.slice(domain.length + 1) : '';
}
