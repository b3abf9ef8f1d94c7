import { AppConfig } from '../config/AppConfig';
import { isSingleLink } from './isSingleLink';
import { pathOfShareLink } from './pathOfShareLink';

/** Such a link leads on from the shop's own server. KakaoTalk's messages don't know it. */
export const isBackendLink = (link: string): boolean => link.startsWith(`${AppConfig.backendUrl}/`);

/** A link that somebody else has stored, if it is one of ours and nothing more: the user sends it in their own name. */
export const validateShareLink = (link: string | null | undefined): string | undefined =>
  link && isSingleLink(link) && (pathOfShareLink(link) || isBackendLink(link)) ? link : undefined;
